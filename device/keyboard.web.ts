import type { OnKeyboard } from './keyboard.types';

// A smaller change in height is the browser's address bar.
const SMALLEST_KEYBOARD = 120;

let { innerWidth: width, innerHeight: tallest } = window;

const isTyping = () => document.activeElement?.matches('input, textarea, [contenteditable]') ?? false;

/**
 * On phones, browsers only reveal the keyboard through the height of the visible page. Some shrink the whole page, so
 * that height is compared with the greatest one since the window's width last changed.
 */
export const onKeyboard: OnKeyboard = ({ shown, hidden }) => {
  const viewport = window.visualViewport;
  if (!viewport) return () => {};
  let open = false;
  const check = () => {
    if (window.innerWidth !== width) {
      width = window.innerWidth;
      tallest = 0;
    }
    tallest = Math.max(tallest, window.innerHeight);
    // Zooming in makes the visible part of the page smaller, but opens no keyboard.
    const height = tallest - viewport.height * viewport.scale;
    const isOpen = height > SMALLEST_KEYBOARD && (open || isTyping());
    if (isOpen === open) return;
    open = isOpen;
    if (isOpen) shown?.(height);
    else hidden?.();
  };
  viewport.addEventListener('resize', check);
  // The keyboard may still be open from the previous screen.
  check();
  return () => viewport.removeEventListener('resize', check);
};

export function dismissKeyboard() {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
}
