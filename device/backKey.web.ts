import type { BackHandler, OnBackKey, PressBackKey } from './backKey.types';

const handlers: BackHandler[] = [];
const ROOT = 'appRoot';
let returning = false;

/** The newest handler is asked first, as on a phone. */
export const pressBackKey: PressBackKey = () => [...handlers].reverse().some((handler) => handler());

function onPopState(event: PopStateEvent) {
  if (returning) {
    returning = false;
    event.stopImmediatePropagation();
    return;
  }
  const atRoot = (event.state as { [ROOT]?: true } | null)?.[ROOT] === true;
  if (!pressBackKey()) {
    // Nobody minds: the navigator goes back a screen, or the page is left.
    if (atRoot) window.history.back();
    return;
  }
  // The page has already gone back one entry: take that back, unseen by the navigator.
  event.stopImmediatePropagation();
  returning = true;
  window.history.forward();
}

// One entry below the first screen, so that going back there asks the app before the page is left.
// This module loads before the navigator does, so its listener is the first to hear of it.
if (!(window.history.state as { [ROOT]?: true } | null)?.[ROOT]) {
  window.history.replaceState({ [ROOT]: true }, '');
}
window.history.pushState(null, '');
window.addEventListener('popstate', onPopState);
window.addEventListener('keydown', (event) => {
  if (event.key === 'Escape' && !event.defaultPrevented && pressBackKey()) event.preventDefault();
});

export const onBackKey: OnBackKey = (handler) => {
  handlers.push(handler);
  return () => {
    const at = handlers.lastIndexOf(handler);
    if (at >= 0) handlers.splice(at, 1);
  };
};
