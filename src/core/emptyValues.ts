/**
 * Default values for selectors. Each is a single shared instance, so that a missing value never looks like a change.
 */
export const emptyObj: Readonly<Record<string, never>> = Object.freeze({});
export const emptyArr: readonly never[] = Object.freeze([]);
export const noop = () => {};
