/** For the `ref` of a window: lets screen readers announce its heading when it opens. */
export type LabelWindow = (window: unknown) => (() => void) | undefined;
