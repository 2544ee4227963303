import { boardImports } from '@/src/images/tableImages';

const { greenHome, yellowHome, blueHome, redHome } = boardImports;

/** The pictures of a life and a lost life for each colour, by `HOME_COLOUR` minus one. */
export const gameTableColourBasedStyle = [greenHome, yellowHome, blueHome, redHome].map(({ life, lifeLost }) => ({
  life,
  life_lost: lifeLost,
}));
