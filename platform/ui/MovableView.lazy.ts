import { lazyComponent } from './lazyComponent';

/** For the game: floating views load after the first screen. */
export const MovableView = lazyComponent(
  async () => (await import('./MovableView')).MovableView,
  () => null,
  { isBeside: true },
);
