/** For the `ref` of a window: who hears the screen is told its heading when it opens. */
export type NameWindow = (window: unknown) => (() => void) | undefined;
