export function isOnHorizontalScroll(target: unknown): boolean {
  for (let element = target as HTMLElement | null; element; element = element.parentElement) {
    const isWider = element.scrollWidth > element.clientWidth;
    if (isWider && ['auto', 'scroll'].includes(getComputedStyle(element).overflowX)) return true;
  }
  return false;
}
