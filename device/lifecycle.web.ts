import type { Lifecycle } from './lifecycle.types';

const CLOSED_PAGE = '/closed.html';

const hasTypedText = () =>
  [...document.querySelectorAll<HTMLInputElement>('input, textarea')].some(({ value }) => value !== '');

export const { restartApp, exitApp, guardRestart }: Lifecycle = {
  restartApp: () => window.location.reload(),
  // A page may not close its own tab, so it opens a page that looks like a closed app.
  exitApp: () => window.location.replace(CLOSED_PAGE),
  // When the window was resized, public/index.html sends this event, and reloads the page unless it is prevented.
  guardRestart(mayRestart) {
    const onRestartEvent = (event: Event) => {
      if (!mayRestart() || hasTypedText()) event.preventDefault();
    };
    window.addEventListener('restart', onRestartEvent);
    return () => window.removeEventListener('restart', onRestartEvent);
  },
};
