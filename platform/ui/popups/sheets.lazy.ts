import { lazyComponent } from '../lazyComponent';

/** For the game: sheets need the animation library, which the first screen doesn't load. */
export const BottomSheet = lazyComponent(
  () => import('./BottomSheet').then((module) => module.BottomSheet),
  () => null,
);

export const Sheet = lazyComponent(
  () => import('./Sheet').then((module) => module.Sheet),
  () => null,
);
