/** Data messages of the push service, whether the app is in front or not. */
export type OnPushMessage = (listener: (data: { type?: string }) => void) => () => void;
