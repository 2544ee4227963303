import { lazyComponent } from '../lazyComponent';

// Code that loads with the app's first screen imports the sheets from here. They load later, because they need the
// animation library.

export const BottomSheet = lazyComponent(
  () => import('./BottomSheet').then((module) => module.BottomSheet),
  () => null,
);

export const Sheet = lazyComponent(
  () => import('./Sheet').then((module) => module.Sheet),
  () => null,
);
