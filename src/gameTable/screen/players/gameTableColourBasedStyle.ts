import { boardImports } from '@/src/images/tableImages';

const { greenHome, yellowHome, blueHome, redHome } = boardImports;

/** The hearts by colour number less one. */
export const gameTableColourBasedStyle = [greenHome, yellowHome, blueHome, redHome].map(({ life, lifeLost }) => ({
  life,
  life_lost: lifeLost,
}));
