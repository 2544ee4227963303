import { loadLater } from '../loadLater';

/** For the game: the sheet moves by the animation library, which the first screen does without. */
export const BottomSheet = loadLater(
  () => import('./BottomSheet').then((module) => module.BottomSheet),
  () => null,
);

export const Sheet = loadLater(
  () => import('./Sheet').then((module) => module.Sheet),
  () => null,
);
