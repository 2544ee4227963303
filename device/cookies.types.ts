/** Deletes all cookies on this phone, above all those of sessions. */
export type ClearCookies = () => Promise<void>;
