/** The numbers by which the app and this server refer to the two ways of paying out. There is no 2. */
export const BANK = 1;
export const UPI = 3;
