/**
 * Hears of every error that nobody has caught. The system still deals with it in its own way: a fatal one ends the app as
 * soon as the listener returns.
 */
export type OnUncaughtError = (listener: (error: unknown, isFatal?: boolean) => void) => void;
