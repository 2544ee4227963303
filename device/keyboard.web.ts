import type { OnKeyboard } from './keyboard.types';

// Less than this is the browser's address bar coming and going.
const SMALLEST_KEYBOARD = 120;

let { innerWidth: width, innerHeight: tallest } = window;

const isTyping = () => document.activeElement?.matches('input, textarea, [contenteditable]') ?? false;

/**
 * A phone's browser tells of its keyboard only by the part of the page that stays visible. Some shrink the whole
 * page, so the height is compared with the tallest one seen since the window last changed its width.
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
    const height = tallest - viewport.height;
    const isOpen = height > SMALLEST_KEYBOARD && (open || isTyping());
    if (isOpen === open) return;
    open = isOpen;
    if (isOpen) shown?.(height);
    else hidden?.();
  };
  viewport.addEventListener('resize', check);
  // It may have stayed open from the screen before.
  check();
  return () => viewport.removeEventListener('resize', check);
};

export function dismissKeyboard() {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
}
