/**
 * Whether a swipe on this element would scroll a row, so that it must not switch tabs as well. Always false on phones,
 * where a scrolling row takes over the touch automatically.
 */
export const isOnHorizontalScroll = (_target: unknown): boolean => false;
