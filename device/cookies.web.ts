import type { DropCookies } from './cookies.types';

/** A page cannot reach the session's cookie: only the server takes it back. */
export const dropCookies: DropCookies = async () => {};
