/** Draws a phone around the app where there is room for one. True when it has: the app then runs inside it. */
export type OpenPhoneFrame = () => boolean;
