/*
 * Checks over real HTTP which hosts `startServer` accepts, how `/control` changes a response, and
 * which protocol the URLs in a file get. Tests that need a running server start their own on port
 * 0, read the chosen port from `http.address()`, and close it at the end. No state passes from one
 * test to another.
 */
import type { AddressInfo } from 'node:net';
import { startServer } from './startServer';

test('the server does not start on a public address by default', async () => {
  // The host is checked before anything listens, so there is no server to close here.
  await expect(startServer({ port: 0, host: '0.0.0.0' })).rejects.toThrow('ALLOW_NETWORK');
});

test('/control sets the response to one request and returns the log, but refuses pages of other sites', async () => {
  const { http } = await startServer({ port: 0, host: '127.0.0.1' });
  const address = `http://127.0.0.1:${(http.address() as AddressInfo).port}`;
  const setResponse = (headers = {}) =>
    fetch(`${address}/control/answer`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json', ...headers },
      body: JSON.stringify({ path: '/api/health', status: 500 }),
    });
  expect((await setResponse({ Origin: 'https://elsewhere.example' })).status).toBe(403);
  expect((await setResponse()).status).toBe(200);
  expect((await fetch(`${address}/api/health`)).status).toBe(500);
  expect((await fetch(`${address}/api/health`)).status).toBe(200);
  const logged = (await (await fetch(`${address}/control/requests`)).json()) as { path: string; status: number }[];
  // `/control` is mounted before `logRequests`, so the calls that set the response and read the
  // log are not in it.
  expect(logged.map(({ path, status }) => `${path} ${status}`)).toEqual(['/api/health 500', '/api/health 200']);
  http.close();
});

test('behind an https proxy, the URLs in responses use https as well', async () => {
  const { http } = await startServer({ port: 0, host: '127.0.0.1' });
  const address = `http://127.0.0.1:${(http.address() as AddressInfo).port}/files/baseimages/vevoReferImage.json`;
  const readFile = async (headers = {}) => (await fetch(address, { headers })).text();
  expect(await readFile()).toContain('"http://127.0.0.1');
  expect(await readFile({ 'X-Forwarded-Proto': 'https' })).toContain('"https://127.0.0.1');
  http.close();
});
