/** How the app and this server call the ways to the user's money. */
export const BANK = 1;
export const UPI = 3;
