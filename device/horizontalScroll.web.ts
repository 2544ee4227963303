/** Whether a swipe on this element would scroll a row, so that it must not switch tabs as well. */
export function isOnHorizontalScroll(target: unknown): boolean {
  for (let element = target as HTMLElement | null; element; element = element.parentElement) {
    const isOverflowing = element.scrollWidth > element.clientWidth;
    if (isOverflowing && ['auto', 'scroll'].includes(getComputedStyle(element).overflowX)) return true;
  }
  return false;
}
