import { rowAround } from './horizontalScroll.web';

// A mouse can't scroll rows sideways: its wheel only turns up and down, and the rows have no scrollbars. So it drags
// them, as a finger does.

/** A shorter movement is part of a click. */
const MIN_DISTANCE = 10;

const stopEvent = (event: Event) => {
  event.stopPropagation();
  event.preventDefault();
};

function startDrag({ button, clientX: startX, pointerType, target }: PointerEvent) {
  const row = pointerType === 'mouse' && button === 0 && rowAround(target);
  if (!row) return;
  const startLeft = row.scrollLeft;
  const hasPages = getComputedStyle(row).scrollSnapType.includes('mandatory');
  const drag = new AbortController();
  const { signal } = drag;
  let isDragged = false;

  const move = ({ buttons, clientX }: PointerEvent) => {
    // Browsers don't report the release if a menu has opened, for example after Ctrl and a click on a Mac.
    if (buttons === 0) drag.abort();
    const distance = startX - clientX;
    if (signal.aborted || (!isDragged && Math.abs(distance) < MIN_DISTANCE)) return;
    if (!hasPages) {
      // Otherwise the row would jump from card to card.
      row.style.scrollSnapType = 'none';
      row.scrollLeft = startLeft + distance;
    } else if (!isDragged) {
      // Not `scrollTo`, which React Native Web has replaced.
      row.scroll({ left: startLeft + Math.sign(distance) * row.clientWidth, behavior: 'smooth' });
    }
    isDragged = true;
    window.addEventListener('click', stopEvent, { capture: true, signal });
  };
  window.addEventListener('pointermove', move, { signal });
  // If the browser counts the drag as a click, that event follows immediately.
  window.addEventListener('pointerup', () => setTimeout(() => drag.abort()), { signal });
}
window.addEventListener('pointerdown', startDrag, true);
