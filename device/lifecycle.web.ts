import type { Lifecycle } from './lifecycle.types';

const CLOSED_PAGE = '/closed.html';

export const { restartApp, exitApp }: Lifecycle = {
  restartApp: () => window.location.reload(),
  // A page may not close its own tab, so it shows what a closed app looks like.
  exitApp: () => window.location.replace(CLOSED_PAGE),
};
