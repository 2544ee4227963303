/** Whether the touch is on a row that scrolls horizontally. On phones, such a row takes the touch automatically. */
export const isOnHorizontalScroll = (_target: unknown): boolean => false;
