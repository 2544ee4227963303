import { boardImports } from '@/src/images/tableImages';

const { greenHome, yellowHome, blueHome, redHome } = boardImports;

/** The hearts, indexed by colour number minus one. */
export const gameTableColourBasedStyle = [greenHome, yellowHome, blueHome, redHome].map(({ life, lifeLost }) => ({
  life,
  life_lost: lifeLost,
}));
