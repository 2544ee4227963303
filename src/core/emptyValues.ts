/**
 * Default values for selectors. A new `{}` or `[]` each time would look like a change and rerender the component, so
 * all share these.
 */
export const emptyObj: Readonly<Record<string, never>> = Object.freeze({});
export const emptyArr: readonly never[] = Object.freeze([]);
export const noop = () => {};
