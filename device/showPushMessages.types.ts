/**
 * Shows push messages also while the app is open, which phones don't do automatically. `mayShowMessage` resolves once a
 * message no longer interrupts the player, with false if the message is then no longer for them.
 */
export type ShowPushMessages = (mayInterrupt: () => boolean, mayShowMessage: () => Promise<boolean>) => void;
