import { loadLater } from './loadLater';

/** For the game: what floats over the screens comes after the first of them. */
export const MovableView = loadLater(
  async () => (await import('./MovableView')).MovableView,
  () => null,
  { isBeside: true },
);
