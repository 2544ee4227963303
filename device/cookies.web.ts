import type { DropCookies } from './cookies.types';

/** The answer takes the cookie back. One that comes later could take that of whoever has signed in meanwhile. */
const PATIENCE_MS = 3_000;

function endSession() {
  const call = new AbortController();
  setTimeout(() => call.abort(), PATIENCE_MS);
  fetch('/api/auth/logout', { method: 'POST', signal: call.signal }).catch(() => {});
}

/**
 * A page cannot reach the session's cookie: the server takes it back. Who has signed out without a connection is signed
 * out there as soon as it is back, before anybody can sign in.
 */
export const dropCookies: DropCookies = async () => {
  if (!navigator.onLine) window.addEventListener('online', endSession, { once: true });
};
