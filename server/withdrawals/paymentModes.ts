/** The numbers that the app and this server use for the payout methods. */
export const BANK = 1;
export const UPI = 3;
