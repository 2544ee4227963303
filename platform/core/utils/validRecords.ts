/** Returns the valid records of an external list, so that one bad entry does not crash the screen. */
export const validRecords = <T extends object>(list: readonly (T | undefined)[] | null | undefined): T[] =>
  Array.isArray(list) ? list.filter((entry) => typeof entry === 'object' && entry !== null) : [];
