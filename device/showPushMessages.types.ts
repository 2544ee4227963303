/**
 * Shows push messages also while the app is open, which phones don't do automatically. `whenInterruptible` resolves once
 * the player may be interrupted, with false if the message is then no longer for them.
 */
export type ShowPushMessages = (mayInterrupt: () => boolean, whenInterruptible: () => Promise<boolean>) => void;
