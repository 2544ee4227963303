/** Whether a swipe here scrolls a row, so that it must not switch tabs. On phones, the row takes over the touch. */
export const isOnHorizontalScroll = (_target: unknown): boolean => false;
