import { lazyComponent } from './lazyComponent';

/** `MovableView` for the game. Its code loads after the app's first view; until then, nothing is shown. */
export const MovableView = lazyComponent(
  async () => (await import('./MovableView')).MovableView,
  () => null,
  { isDeferred: true },
);
