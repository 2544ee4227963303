/** Returns only the objects of a list from a server, so that one empty entry does not crash the screen. */
export const validRecords = <T extends object>(list: readonly (T | undefined)[] | null | undefined): T[] =>
  Array.isArray(list) ? list.filter((entry) => typeof entry === 'object' && entry !== null) : [];
