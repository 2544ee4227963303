import { createServer, type IncomingHttpHeaders } from 'node:http';
import type { AddressInfo } from 'node:net';
import { getRequest, httpRequest, postRequest } from './httpRequest';

// The phone's requests go through Node here.
jest.mock('axios', () => jest.requireActual('axios/dist/node/axios.cjs'));

let received: IncomingHttpHeaders = {};
let asked = 0;
const server = createServer((request, response) => {
  received = request.headers;
  asked += 1;
  if (request.url === '/dead-at-first' && asked > 1) return void response.end('{}');
  const status = Number(request.url?.slice(1));
  if (status) response.writeHead(status, { 'Content-Type': 'application/json' }).end('{"code":7}');
});
const address = (path: string) => `http://127.0.0.1:${(server.address() as AddressInfo).port}/${path}`;
beforeAll(() => new Promise<void>((resolve) => void server.listen(0, '127.0.0.1', resolve)));
afterAll(() => void server.closeAllConnections());
afterAll(() => void server.close());

test.each([
  [200, { isError: false, status: 200, data: { code: 7 } }],
  [404, { isError: false, status: 404, data: { code: 7 } }],
  [503, { isError: true, message: 'Something went wrong. Please retry' }],
])('status %i', async (status, result) => {
  expect(await postRequest(address(String(status)), {})).toEqual(result);
});

test('a server that stays silent ends in a failure, not in waiting', async () => {
  expect(await getRequest(address('silent'), {}, 50)).toEqual({ isError: true, message: 'Network Error' });
});

test('an answer that waits while the app is busy is not late', async () => {
  const answer = getRequest(address('200'), {}, 300);
  await new Promise((resolve) => setTimeout(resolve, 20));
  const end = Date.now() + 600;
  while (Date.now() < end);
  expect(await answer).toMatchObject({ isError: false });
});

test('after a rest what only reads is sent anew on a dead connection, anything else once', async () => {
  const start = Date.now();
  const now = jest.spyOn(Date, 'now').mockReturnValue(start + 60_000);
  asked = 0;
  expect(await getRequest(address('dead-at-first'), {}, 600)).toMatchObject({ isError: false });
  now.mockReturnValue(start + 120_000);
  asked = 0;
  expect(await httpRequest({ url: address('dead-at-first'), method: 'post', timeout: 600 }).catch(String)).toBe(
    'Error: Network Error',
  );
  expect(asked).toBe(1);
  now.mockRestore();
});

test("the app's identity cannot be overwritten", async () => {
  await httpRequest({ url: address('200'), headers: { 'App-Type': 'other', Accept: 'text/html', Extra: '1' } });
  expect(received).toMatchObject({
    'app-type': 'dazo_ziru',
    'app-type-id': '12',
    accept: 'application/json',
    extra: '1',
  });
});
