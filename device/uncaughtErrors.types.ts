/** Hears of every error that nobody has caught. The system still deals with it in its own way. */
export type OnUncaughtError = (listener: (error: unknown) => void) => void;
