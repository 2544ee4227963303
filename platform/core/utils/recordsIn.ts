/** The records of a list from outside: one slip among them must not close the screen that draws the others. */
export const recordsIn = <T extends object>(given: readonly (T | undefined)[] | null | undefined): T[] =>
  Array.isArray(given) ? given.filter((entry) => typeof entry === 'object' && entry !== null) : [];
