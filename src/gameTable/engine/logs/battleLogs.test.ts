import { strFromU8, unzipSync } from 'fflate';
import { files } from '@/device/files';
import { actionCreator } from '@/platform';
import { store } from '@/src/core/store';
import { httpRequest } from '@/src/network/httpRequest';
import { gameTableVariables } from '../gameTableVariables';
import { BATTLE_LOGS, battleLogger, logFileOf, userLogFolder } from './battleLogger';
import { zipBattleIdLogs } from './uploadBattleLogs';

jest.mock('@/src/network/httpRequest');
const server = jest.mocked(httpRequest);
const respondWith = (status: number) => server.mockResolvedValue({ status, data: {} } as never);

const loggedLines = async (battleId: string) => (await files.readText(logFileOf(battleId))).split('\r\n\r\n');
const storedFiles = async () =>
  (await files.list(BATTLE_LOGS)).map(({ path }) => path.slice(userLogFolder().length + 1));

const withoutTime = (line: string) => line.slice('12:34:56:789  - '.length);

/** Makes this the current match. The app considers a match finished when its connection is disposed. */
const setMatch = (battleId: string, isOpen: boolean) => {
  gameTableVariables.BattleId = battleId;
  gameTableVariables.GameTableWebsocketManager = { isDisposed: !isOpen } as never;
};

beforeEach(async () => {
  battleLogger.forget();
  await files.remove(BATTLE_LOGS);
  server.mockReset();
});

test('a line contains the time and each value, but no secrets', () => {
  const line = battleLogger.normalizeLogLines(['DIE', 6, { url: 'ws://x/?__g_key_7_5ec2e7&playerId=9' }]);
  expect(line).toMatch(/^\d\d:\d\d:\d\d:\d{3} {2}- DIE - 6 - \{"url":"ws:\/\/x\/\?__g_key_7_/);
  expect(line).not.toContain('5ec2e7');
  const circular: Record<string, unknown> = {};
  circular.self = circular;
  expect(battleLogger.normalizeLogLines([circular])).toMatch(/ {2}- ERROR IN Stringifying Log$/);
});

test('overlapping publications neither duplicate nor drop lines', async () => {
  battleLogger.writeLogsForMatchmaking('found');
  setMatch('7', true);
  const written = Array.from({ length: 250 }, (_, index) => `line ${index}`);
  for (const line of written) {
    battleLogger.write(line);
    if (line.endsWith('7')) void battleLogger.publishLogs();
  }
  await battleLogger.publishLogs();
  const lines = await loggedLines('7');
  expect(lines[0]).toMatch(/^deviceType {2}: {2}/);
  expect(lines.filter((line) => line.includes('line')).map(withoutTime)).toEqual(written);
  expect(lines.filter((line) => line.includes('found'))).toHaveLength(1);
});

test('lines that cannot be written are kept for the next time', async () => {
  setMatch('7', true);
  battleLogger.write('first');
  const write = jest.spyOn(files, 'write').mockRejectedValueOnce(new Error('full'));
  await battleLogger.publishLogs();
  battleLogger.write('second');
  await battleLogger.publishLogs();
  write.mockRestore();
  expect((await loggedLines('7')).slice(-2)).toEqual([
    expect.stringContaining('first'),
    expect.stringContaining('second'),
  ]);
});

test("one user's lines are never written to the next user's files, nor uploaded as theirs", async () => {
  const { logoutUser, setUserData } = actionCreator.authActions;
  store.dispatch(setUserData({ userId: 1 }));
  setMatch('7', true);
  battleLogger.write('mine');
  await battleLogger.publishLogs();
  battleLogger.write('mine too');
  store.dispatch(logoutUser(true));
  while (store.getState().authStore.userId) await new Promise(setImmediate);

  store.dispatch(setUserData({ userId: 2 }));
  setMatch('8', true);
  battleLogger.write('yours');
  await battleLogger.publishLogs();
  expect((await loggedLines('8')).join()).not.toContain('mine');
  setMatch('8', false);
  respondWith(200);
  await zipBattleIdLogs('8');
  // Only the second user's log is uploaded. The first user's is deleted.
  expect(server).toHaveBeenCalledTimes(1);
  expect(await files.list(BATTLE_LOGS)).toEqual([]);
});

test('the log of a finished match is uploaded as a valid archive, that of the running match is not', async () => {
  setMatch('7', true);
  battleLogger.write('over');
  await battleLogger.publishLogs();
  // The next match already has its id, but no connection yet.
  setMatch('8', false);
  battleLogger.write('going on');
  respondWith(200);
  await zipBattleIdLogs('7');

  expect(server).toHaveBeenCalledTimes(1);
  const { data, url } = server.mock.calls[0]?.[0] ?? {};
  expect(url).toBe('api/v2/uploadGameLogs');
  const archive = unzipSync(Buffer.from(data as string, 'base64'));
  expect(Object.keys(archive)).toEqual(['7.log']);
  expect(strFromU8(archive['7.log'] ?? new Uint8Array())).toContain('over');
  expect(await storedFiles()).toEqual(['8.log']);
  expect(gameTableVariables.BattleId).toBe('8');
});

const finishMatch = async (battleId: string) => {
  setMatch(battleId, true);
  battleLogger.write('line');
  await battleLogger.publishLogs();
  setMatch(battleId, false);
  await zipBattleIdLogs(battleId);
};

test('archives that failed to upload are kept, up to ten, even if a battle is logged again', async () => {
  server.mockRejectedValue(new Error('Network Error'));
  for (const _ of ['once', 'again']) await finishMatch('7');
  expect(await storedFiles()).toHaveLength(2);
  for (let battle = 10; battle < 20; battle++) await finishMatch(String(battle));
  expect(await storedFiles()).toHaveLength(10);
  respondWith(200);
  await zipBattleIdLogs('7');
  expect(await storedFiles()).toEqual([]);
});

test.each([
  ['refuses is deleted', 413, []],
  ['is too busy to accept is kept', 429, ['7.log.zip']],
])('an archive that the server %s', async (_, status, keptFiles) => {
  respondWith(status);
  await finishMatch('7');
  expect(await storedFiles()).toEqual(keptFiles);
});

test('a log that cannot be read does not hold up the others', async () => {
  for (const battleId of ['7', '8']) {
    setMatch(battleId, true);
    battleLogger.write('line');
    await battleLogger.publishLogs();
  }
  setMatch('8', false);
  respondWith(200);
  const read = jest.spyOn(files, 'readBytes').mockRejectedValueOnce(new Error('damaged'));
  await zipBattleIdLogs('8');
  read.mockRestore();
  expect(server).toHaveBeenCalledTimes(1);
  expect(await storedFiles()).toHaveLength(1);
});
