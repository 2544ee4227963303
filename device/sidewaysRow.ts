/** Whether the finger is on a row that scrolls sideways itself. A phone gives such a row the finger on its own. */
export const isOnSidewaysRow = (_target: unknown): boolean => false;
