import type { AddressInfo } from 'node:net';
import { startServer } from './startServer';

/** Starts a separate server for a test. `signIn` creates a player, and returns functions that send their requests. */
export async function startTestServer() {
  const { world, http } = await startServer({ port: 0, host: '127.0.0.1' });
  const address = `http://127.0.0.1:${(http.address() as AddressInfo).port}`;
  const signIn = (mobile: string) => {
    const { userId } = world.accounts.findByMobile(mobile) ?? world.accounts.create(mobile);
    const sid = world.sessions.start(userId);
    const call = async (path: string, options: RequestInit = {}) => {
      const headers = { Cookie: `connect.sid=${sid}`, ...options.headers };
      const response = await fetch(address + path, { ...options, headers });
      return response.json();
    };
    const post = (path: string, body: object, method = 'POST') =>
      call(path, { method, body: JSON.stringify(body), headers: { 'Content-Type': 'application/json' } });
    return { userId, call, post };
  };
  return { world, http, address, signIn };
}
