/**
 * Calls the listener for every uncaught error and every rejected promise that nothing handles. The system then handles
 * an error as usual: a fatal one ends the app as soon as the returned promise has settled, or after two seconds.
 */
export type OnUncaughtError = (listener: (error: unknown, isFatal?: boolean) => Promise<void> | undefined) => void;
