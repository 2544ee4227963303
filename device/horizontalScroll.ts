/**
 * Whether a swipe here scrolls a row, and must not switch tabs. On phones, the row takes over the touch automatically.
 */
export const isOnHorizontalScroll = (_target: unknown): boolean => false;
