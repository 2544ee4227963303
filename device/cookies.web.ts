import type { ClearCookies } from './cookies.types';

/** A page cannot access the session cookie: only the server can end the session. */
export const clearCookies: ClearCookies = async () => {};
