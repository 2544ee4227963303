import type { DropCookies } from './cookies.types';

/** A page cannot reach the session's cookie: only the server ends what it opens. */
export const dropCookies: DropCookies = async () => {};
