/*
 * Sends oversized, malformed or cross-site requests to a test server and checks its answers and
 * that it keeps running. One server is started for all tests, so a crash in one also fails those
 * after it, and its request log keeps growing. The first three tests sign in with the same number
 * and end by asking `/api/health`, which must still answer.
 */
import { connect } from 'node:net';
import { setTimeout as sleep } from 'node:timers/promises';
import { startTestServer } from './testServer';

let server: Awaited<ReturnType<typeof startTestServer>>;
beforeAll(async () => {
  server = await startTestServer();
});
afterAll(() => server.http.close());

/** Long enough to block the server for seconds if a regular expression backtracks. */
const LONG = 400_000;
const supportRequest = (description: string) => ({ id: 1, idType: 1, gamename: 'Zave', mail: 'a@b.co', description });

test.each<[string, 'POST' | 'PUT', string, object]>([
  ['a UPI ID on its own line', 'POST', '/api/rab/reportIssue', supportRequest('My UPI id:\nasha@ybl')],
  ['an extremely long word', 'POST', '/api/rab/reportIssue', supportRequest('a'.repeat(LONG))],
  ['an extremely long run of backslashes', 'POST', '/api/rab/reportIssue', supportRequest('\\'.repeat(LONG))],
  ['an extremely long email address', 'PUT', '/api/user/update', { email: `a@${'.'.repeat(LONG)} ` }],
])('the server keeps running after %s, and logs no UPI ID', async (_input, method, path, body) => {
  // The answer itself is not checked: the input may be accepted or refused, as long as the server
  // answers.
  const { call, post } = server.signIn('9833333331');
  await post(path, body, method);
  // A request is logged only after its response has been sent.
  await sleep(50);
  expect(await call('/api/health')).toEqual({ status: 'up' });
  // Searches the whole log, and only for the part before the bank's handle, so an ID shortened to
  // "asha@***" would fail too.
  expect(JSON.stringify(server.world.logs.requests)).not.toContain('asha@');
});

test('deeply nested arrays do not crash the server', async () => {
  const { call } = server.signIn('9833333331');
  // Valid JSON of 800,000 characters, which stays below the 1 MB limit of `readJson`, so its size
  // alone is no reason to refuse it there.
  const body = '['.repeat(LONG) + ']'.repeat(LONG);
  jest.spyOn(console, 'error').mockImplementation(() => {});
  await call('/api/auth/v4/getOTP', { method: 'POST', body, headers: { 'Content-Type': 'application/json' } });
  await sleep(50);
  expect(await call('/api/health')).toEqual({ status: 'up' });
});

test('a refused socket that then sends a broken frame affects no other connection', async () => {
  const { call } = server.signIn('9833333331');
  const address = server.http.address();
  const socket = connect(typeof address === 'object' ? (address?.port ?? 0) : 0, '127.0.0.1');
  const upgradeHeaders = 'Sec-WebSocket-Version: 13\r\nSec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ==\r\n';
  // Refused, because the request has no session.
  socket.write(
    `GET /v2/lobby HTTP/1.1\r\nHost: a\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n${upgradeHeaders}\r\n`,
  );
  // A text frame without the mask that clients must use, and shorter than it claims.
  socket.write(Buffer.from([0x81, 0x05, 1, 2, 3]));
  // Without `resume`, the unread response would keep the socket from reaching its end, and "close"
  // might never come.
  await new Promise((resolve) => socket.resume().on('close', resolve));
  expect(await call('/api/health')).toEqual({ status: 'up' });
});

test.each([
  ['a one-tap sign-in without a body', '/one-tap'],
  ['a payment without a body', '/payment-sdk/open'],
  ['a request to the payment SDK without a payload', '/payment-sdk', '{"payload":null}'],
  ['a request with incomplete JSON', '/api/auth/v4/getOTP', '{"mobile":'],
])('%s gets a 4xx response without a stack trace', async (_case, path, body = '') => {
  // Rows without a third value send neither a body nor a content type.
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
])('a request from a %s page gets status %d', async (site, status) => {
  // Browsers set this header themselves, but Node's `fetch` lets the test choose it.
  const headers = { 'Sec-Fetch-Site': site };
  expect((await fetch(`${server.address}/api/health`, { headers })).status).toBe(status);
});
