/** Returns the row around the element that can scroll sideways, if there is one. */
export function rowAround(target: unknown): HTMLElement | undefined {
  for (let element = target as HTMLElement | null; element; element = element.parentElement) {
    const isOverflowing = element.scrollWidth > element.clientWidth;
    if (isOverflowing && ['auto', 'scroll'].includes(getComputedStyle(element).overflowX)) return element;
  }
  return undefined;
}

/** Whether a swipe on this element would scroll a row, so that it must not switch tabs as well. */
export const isOnHorizontalScroll = (target: unknown): boolean => rowAround(target) !== undefined;
