import { connect } from 'node:net';
import { setTimeout as sleep } from 'node:timers/promises';
import { startedServer } from './testServer';

let server: Awaited<ReturnType<typeof startedServer>>;
beforeAll(async () => {
  server = await startedServer();
});
afterAll(() => server.http.close());

const LONG = 400_000;
const report = (description: string) => ({ id: 1, idType: 1, gamename: 'Zave', mail: 'a@b.co', description });

test.each<[string, string, object]>([
  ['a UPI id on a line of its own', '/api/rab/reportIssue', report('My UPI id:\nasha@ybl')],
  ['a word without end', '/api/rab/reportIssue', report('a'.repeat(LONG))],
  ['backslashes without end', '/api/rab/reportIssue', report('\\'.repeat(LONG))],
  ['an address without end', '/api/user/update', { email: `a@${'.'.repeat(LONG)} ` }],
])('the server goes on after %s', async (_input, path, body) => {
  const { call, post } = server.signIn('9833333331');
  await post(path, body, path.endsWith('update') ? 'PUT' : 'POST');
  // What a call has brought is written down only when it is over.
  await sleep(50);
  expect(await call('/api/health')).toEqual({ status: 'up' });
  expect(JSON.stringify(server.world.logs.requests)).not.toContain('asha@');
});

test('lists within lists without end end nothing', async () => {
  const { call } = server.signIn('9833333331');
  const body = '['.repeat(LONG) + ']'.repeat(LONG);
  jest.spyOn(console, 'error').mockImplementation(() => {});
  await call('/api/auth/v4/getOTP', { method: 'POST', body, headers: { 'Content-Type': 'application/json' } });
  await sleep(50);
  expect(await call('/api/health')).toEqual({ status: 'up' });
});

test('a socket that is turned away and sends a broken frame ends nothing but itself', async () => {
  const { call } = server.signIn('9833333331');
  const address = server.http.address();
  const socket = connect(typeof address === 'object' ? (address?.port ?? 0) : 0, '127.0.0.1');
  const key = 'Sec-WebSocket-Version: 13\r\nSec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ==\r\n';
  socket.write(`GET /v2/lobby HTTP/1.1\r\nHost: a\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n${key}\r\n`);
  socket.write(Buffer.from([0x81, 0x05, 1, 2, 3]));
  await new Promise((resolve) => socket.resume().on('close', resolve));
  expect(await call('/api/health')).toEqual({ status: 'up' });
});

test.each([
  ['a number without a body', '/one-tap'],
  ['a payment without a body', '/payment-sdk/open'],
  ['a payment service that is asked nothing', '/payment-sdk', '{"payload":null}'],
  ['half a record', '/api/auth/v4/getOTP', '{"mobile":'],
])('%s gets an answer without our own words', async (_case, path, body = '') => {
  const headers = body ? { 'Content-Type': 'application/json' } : undefined;
  const response = await fetch(server.address + path, { method: 'POST', body, headers });
  expect(response.status).toBeGreaterThanOrEqual(400);
  expect(response.status).toBeLessThan(500);
  expect(await response.text()).not.toMatch(/node_modules|\bat /);
});

test.each([
  ['cross-site', 403],
  ['same-site', 403],
  ['same-origin', 200],
])('a call that a %s page makes is answered with %d', async (site, status) => {
  const headers = { 'Sec-Fetch-Site': site };
  expect((await fetch(`${server.address}/api/health`, { headers })).status).toBe(status);
});
