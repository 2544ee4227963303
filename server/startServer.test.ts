import type { AddressInfo } from 'node:net';
import { startServer } from './startServer';

test('does not open itself to other machines unasked', async () => {
  await expect(startServer({ port: 0, host: '0.0.0.0' })).rejects.toThrow('ALLOW_NETWORK');
});

test('a test can set an answer, once, and read what was asked; a foreign page cannot', async () => {
  const { http } = await startServer({ port: 0, host: '127.0.0.1' });
  const address = `http://127.0.0.1:${(http.address() as AddressInfo).port}`;
  const answer = (headers = {}) =>
    fetch(`${address}/control/answer`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json', ...headers },
      body: JSON.stringify({ path: '/api/health', status: 500 }),
    });
  expect((await answer({ Origin: 'https://elsewhere.example' })).status).toBe(403);
  expect((await answer()).status).toBe(200);
  expect((await fetch(`${address}/api/health`)).status).toBe(500);
  expect((await fetch(`${address}/api/health`)).status).toBe(200);
  const asked = (await (await fetch(`${address}/control/requests`)).json()) as { path: string; status: number }[];
  expect(asked.map(({ path, status }) => `${path} ${status}`)).toEqual(['/api/health 500', '/api/health 200']);
  http.close();
});

test('behind a web server that speaks https, the addresses in its answers do so too', async () => {
  const { http } = await startServer({ port: 0, host: '127.0.0.1' });
  const address = `http://127.0.0.1:${(http.address() as AddressInfo).port}/files/baseimages/vevoReferImage.json`;
  const answer = async (headers = {}) => (await fetch(address, { headers })).text();
  expect(await answer()).toContain('"http://127.0.0.1');
  expect(await answer({ 'X-Forwarded-Proto': 'https' })).toContain('"https://127.0.0.1');
  http.close();
});
