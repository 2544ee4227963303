/**
 * Calls the listener for every uncaught error. The system then handles it as usual: a fatal one ends the app as soon as
 * the listener returns.
 */
export type OnUncaughtError = (listener: (error: unknown, isFatal?: boolean) => void) => void;
