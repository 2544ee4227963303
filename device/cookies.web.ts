import type { DropCookies } from './cookies.types';

/**
 * A page cannot reach the session's cookie: the server takes it back. Who has signed out without a connection is signed
 * out there as soon as it is back, before anybody can sign in.
 */
export const dropCookies: DropCookies = async () => {
  if (navigator.onLine) return;
  window.addEventListener('online', () => void fetch('/api/auth/logout', { method: 'POST', keepalive: true }), {
    once: true,
  });
};
