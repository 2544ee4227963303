/**
 * Shows push messages also while the app is open, which phones don't do automatically. `whenInterruptible` resolves once
 * a message no longer interrupts the player, with false if it is then no longer for them.
 */
export type ShowPushMessages = (mayInterrupt: () => boolean, whenInterruptible: () => Promise<boolean>) => void;
