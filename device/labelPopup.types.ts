/** For the `ref` of a popup: labels it with its heading, which screen readers then announce when it opens. */
export type LabelPopup = (popup: unknown) => (() => void) | undefined;
