import type { DropCookies } from './cookies.types';

/** A page cannot reach the session's cookie: the server takes it back, and the next sign-in replaces it. */
export const dropCookies: DropCookies = async () => {};
