/** For the `ref` of a popup: labels it with its heading or first text, which screen readers read when it opens. */
export type LabelPopup = (popup: unknown) => (() => void) | undefined;
