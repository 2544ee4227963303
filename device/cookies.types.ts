/** Deletes all of the app's cookies at logout, above all the session's. */
export type ClearCookies = () => Promise<void>;
