/**
 * What selectors fall back on. One instance each for the whole process, so that a missing value
 * never looks like a change.
 */
export const emptyObj: Readonly<Record<string, never>> = Object.freeze({});
export const emptyArr: readonly never[] = Object.freeze([]);
export const noop = () => {};
