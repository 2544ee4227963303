import type { AddressInfo } from 'node:net';
import { gzipSync } from 'node:zlib';
import { strToU8, unzipSync, zipSync } from 'fflate';
import type { GameLog } from '../control/contract';
import { startServer } from '../startServer';

let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  server = await startServer({ port: 0, host: '127.0.0.1' });
});
afterAll(() => server.http.close());

function post(path: string, body: string | Uint8Array<ArrayBuffer>, headers: Record<string, string>) {
  const { port } = server.http.address() as AddressInfo;
  return fetch(`http://127.0.0.1:${port}${path}`, { method: 'POST', body, headers });
}

const asJson = { 'Content-Type': 'application/json' };

function signIn(mobile: string) {
  const { userId } = server.world.accounts.create(mobile);
  return { userId, headers: { Cookie: `connect.sid=${server.world.sessions.start(userId)}` } };
}

test('only the player on a seat can forfeit the match', async () => {
  const player = signIn('9822222221');
  const other = signIn('9822222222');
  const table = server.world.tables.open({ players: 4, userIds: [player.userId] });
  if ('unpaid' in table) throw new Error('The table costs nothing');
  const body = JSON.stringify({ wsUrl: table.seats[0]?.socketPath });
  const forfeit = async (headers: object) =>
    (await post('/api/casual/v1/forfeitPartnerGame', body, { ...asJson, ...headers })).json();
  expect((await forfeit(other.headers)).data).toEqual({ done: false, isCancelled: false });
  expect((await forfeit(player.headers)).data).toEqual({ done: true, isCancelled: false });
});

test('battle logs can be uploaded compressed or as plain text, but must contain an archive', async () => {
  const { userId, headers } = signIn('9822222223');
  const zip = Buffer.from(zipSync({ '700001.log': strToU8('ready') })).toString('base64');
  // Browsers announce gzip as well, but send the text as it is. Only phones compress it.
  const sent = { 'Content-Type': 'application/octet-stream', 'Content-Encoding': 'gzip', ...headers };
  for (const body of [zip, new Uint8Array(gzipSync(zip))]) {
    expect((await post('/api/v2/uploadGameLogs', body, sent)).status).toBe(200);
  }
  for (const body of ['no archive', new Uint8Array(gzipSync('no archive')), new Uint8Array([0x1f, 0x8b, 1])]) {
    expect((await post('/api/v2/uploadGameLogs', body, sent)).status).toBe(400);
  }
  const logs = server.world.control.run('readGameLogs', { userId })?.answer as GameLog[];
  const names = logs.map(({ zipBase64 }) => Object.keys(unzipSync(Buffer.from(zipBase64, 'base64'))));
  expect(names).toEqual([['700001.log'], ['700001.log']]);
});
