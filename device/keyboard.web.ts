import type { OnKeyboard } from './keyboard.types';

// Less than this is the browser's address bar coming and going.
const SMALLEST_KEYBOARD = 120;

/** A phone's browser tells of its keyboard only by the part of the page that stays visible. */
export const onKeyboard: OnKeyboard = ({ shown, hidden }) => {
  const viewport = window.visualViewport;
  if (!viewport) return () => {};
  let open = false;
  const check = () => {
    const height = window.innerHeight - viewport.height;
    const isOpen = height > SMALLEST_KEYBOARD;
    if (isOpen === open) return;
    open = isOpen;
    if (isOpen) shown?.(height);
    else hidden?.();
  };
  viewport.addEventListener('resize', check);
  return () => viewport.removeEventListener('resize', check);
};

export function dismissKeyboard() {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
}
