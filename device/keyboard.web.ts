import type { OnKeyboard } from './keyboard.types';

// Smaller changes of the height come from the browser's address bar.
const MIN_KEYBOARD_HEIGHT = 120;

/** Its client size is that of the window. In Safari, `innerWidth` and `innerHeight` would change with the zoom. */
const page = document.documentElement;
let lastWidth = page.clientWidth;
/** The window's greatest height since its width last changed, and so its height without the keyboard. */
let fullHeight = page.clientHeight;

const isTyping = () => document.activeElement?.matches('input, textarea, [contenteditable]') ?? false;

/**
 * Browsers don't report the on-screen keyboard. It counts as open when the visible part of the page gets much lower
 * than the full window while a text field has the focus, and as closed when that height is back. On a computer, the
 * window itself has become lower.
 */
export const onKeyboard: OnKeyboard = ({ shown, hidden }) => {
  const viewport = window.visualViewport;
  if (!viewport) return () => {};
  let wasOpen = false;
  const check = () => {
    if (page.clientWidth !== lastWidth) {
      lastWidth = page.clientWidth;
      fullHeight = 0;
    }
    fullHeight = Math.max(fullHeight, page.clientHeight);
    // Zooming in makes the visible part of the page smaller, but opens no keyboard.
    const coveredHeight = fullHeight - viewport.height * viewport.scale;
    const isOpen = hasScreenKeyboard() && coveredHeight > MIN_KEYBOARD_HEIGHT && (wasOpen || isTyping());
    if (isOpen === wasOpen) return;
    wasOpen = isOpen;
    if (isOpen) shown?.(coveredHeight);
    else hidden?.();
  };
  viewport.addEventListener('resize', check);
  // The keyboard may still be open from the previous screen.
  check();
  return () => viewport.removeEventListener('resize', check);
};

/** Defined in public/index.html, which needs it before the app has loaded. */
export const { hasScreenKeyboard } = window as unknown as { hasScreenKeyboard: () => boolean };

export function dismissKeyboard() {
  // Anything else must keep the focus, such as the button that the player has just pressed with a key.
  if (hasScreenKeyboard() && isTyping()) (document.activeElement as HTMLElement).blur();
}
