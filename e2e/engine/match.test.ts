import { strFromU8, unzipSync } from 'fflate';
import { files } from '@/device/files';
import { store } from '@/src/app/store';
import { uiEventBus } from '@/src/app/uiEventBus';
import { BATTLE_LOGS } from '@/src/gameTable/engine/battleLogger';
import { closeConnection } from '@/src/gameTable/engine/clientActions';
import { CLOSE_TYPE } from '@/src/gameTable/engine/enumerations';
import type { MatchSettings } from '../../server/control/contract';
import { EnginePlayer, until } from './EnginePlayer';
import { type LocalServer, startLocalServer } from './localServer';

/** The app's own engine and store, without a screen, against the local server and its bots. */

// The phone's requests go through Node here, with the cookie that the phone would keep.
const mockedRequests: { cookie?: string; host?: string } = {};
jest.mock('axios', () => {
  const axios = jest.requireActual('axios/dist/node/axios.cjs');
  axios.interceptors.request.use((config: { baseURL: string; headers: Record<string, unknown> }) => {
    config.baseURL = `http://${mockedRequests.host}/`;
    config.headers.Cookie = mockedRequests.cookie;
    return config;
  });
  return axios;
});

/** A match in a second. */
const QUICK: Partial<MatchSettings> = {
  startDelayMs: 20,
  fillSeatsMs: 50,
  botDelayMs: [0, 5],
  cellMs: 1,
  captureMs: 1,
  noMoveMs: 1,
  matchMs: 1000,
};

let server: LocalServer;
beforeAll(async () => {
  server = await startLocalServer();
  mockedRequests.host = server.host;
});
afterAll(() => server.stop());

const table = () => store.getState().gameTable;
const pawnsHere = () =>
  Object.fromEntries(Object.entries(table().pawns).map(([id, { positionId }]) => [id, positionId]));

const open = async (players: 2 | 4, settings: Partial<MatchSettings> = {}, userIds: number[] = []) => {
  const { battleId, seats } = await server.run('openTable', { players, userIds, settings: { ...QUICK, ...settings } });
  return { battleId, seats: seats.map((seat) => ({ ...seat, url: `ws://${server.host}${seat.socketPath}` })) };
};

let player: EnginePlayer | undefined;
const play = (...options: ConstructorParameters<typeof EnginePlayer>) => {
  player?.stop();
  player = new EnginePlayer(...options);
  return player;
};
afterEach(() => player?.stop());

test('every colour sits at the bottom left and sees the same pawns; only the last table is connected', async () => {
  const { battleId, seats } = await open(4, { fillSeatsMs: 60_000 });
  for (const { url, playerId, colour } of seats) {
    play(url);
    await until(() => table().userInfo.playerId === playerId);
    const report = await server.run('readMatch', { battleId });
    expect(table().quadPlayerMap[1]).toBe(playerId);
    expect(table().players[playerId]?.servVars.color).toBe(`${colour}Piece`);
    expect(pawnsHere()).toEqual(report.pawns);
    expect(report.players.filter(({ connections }) => connections > 0)).toHaveLength(1);
  }
});

/** What may go wrong on the way; each answers with what ends it. */
const calm = () => () => {};
const cutLines = () => {
  // The app waits a second before it connects again.
  const timer = setInterval(() => server.run('cutSocket', { kind: 'table' }), 1200);
  return () => clearInterval(timer);
};
const lateFrames = () => {
  void server.run('slowSocket', { kind: 'table', delayMs: 100 });
  return () => void server.run('slowSocket', { kind: 'table', delayMs: 0 });
};
const loseAnswer = () => closeConnection(CLOSE_TYPE.INTERNET_UNREACHABLE);

test.each([
  { title: 'on a calm line', players: 2, disturb: calm, leastConnections: 1 },
  { title: 'with four players and late frames', players: 4, disturb: lateFrames, leastConnections: 1 },
  { title: 'while the line is cut again and again', players: 2, disturb: cutLines, leastConnections: 2, matchMs: 1500 },
  { title: 'with no action ever answered', players: 2, disturb: calm, leastConnections: 9, onAction: loseAnswer },
] as const)("a whole match ends with the server's result $title", async (trial) => {
  const { battleId, seats } = await open(trial.players, 'matchMs' in trial ? { matchMs: trial.matchMs } : {});
  const restore = trial.disturb();
  const user = play(seats[0]?.url ?? '', 'onAction' in trial ? trial.onAction : undefined);
  const { endGameInfo = {} } = await user.result();
  restore();

  const report = await server.run('readMatch', { battleId });
  const placings = Object.values(endGameInfo).map(({ playerId, position, score }) => ({ playerId, position, score }));
  expect(placings.sort((a, b) => a.position - b.position)).toEqual(
    report.placings?.map(({ playerId, position, score }) => ({ playerId, position, score })),
  );
  await until(() => JSON.stringify(pawnsHere()) === JSON.stringify(report.pawns), 1000);
  for (const { playerId, score } of report.players) expect(table().players[playerId]?.score).toBe(score);
  expect(report.log.filter(({ by, what }) => by === 'person' && what === 'pick').length).toBeGreaterThan(3);
  expect(user.connections).toBeGreaterThanOrEqual(trial.leastConnections);
});

test('two seconds after the server is back, the table is right again', async () => {
  const { battleId, seats } = await open(2, { matchMs: 60_000 });
  const toasts: string[] = [];
  const forget = uiEventBus.on('NETWORK_TOAST', ({ networkToastType }) => toasts.push(networkToastType));
  play(seats[0]?.url ?? '');
  await until(() => (table().turnInfo.turnId ?? 0) > 4);
  await server.run('cutSocket', { kind: 'table', refuseMs: 1500 });
  await until(() => toasts.includes('NO_INTERNET'), 500);
  await server.run('setMatch', { battleId, scores: { [seats[1]?.playerId ?? 0]: 500 } });
  await until(() => Object.values(table().players).some(({ score }) => score >= 500), 3500);
  expect(toasts.at(-1)).toBe('INTERNET_IS_BACK');
  forget();
});

test('after the match the server holds its log: one archive that opens, without the key of the table', async () => {
  await files.remove(BATTLE_LOGS);
  const { userId, sid } = (await server.run('signIn', { mobile: '9876543210' })) as { userId: number; sid: string };
  mockedRequests.cookie = `connect.sid=${sid}`;
  const { battleId, seats } = await open(2, { matchMs: 300 }, [userId]);
  await play(seats[0]?.url ?? '').result();
  closeConnection(CLOSE_TYPE.NO_RECONN);
  let logs = await server.run('readGameLogs', { userId });
  while (logs.length === 0) logs = await server.run('readGameLogs', { userId });

  expect(logs).toHaveLength(1);
  const archive = unzipSync(Buffer.from(logs[0]?.zipBase64 ?? '', 'base64'));
  expect(Object.keys(archive)).toEqual([`${battleId}.log`]);
  const text = strFromU8(Object.values(archive)[0] ?? new Uint8Array());
  expect(text).toContain('GAME_RESULT');
  expect(text).not.toContain(/__g_key_\d+_(\w+)/.exec(seats[0]?.url ?? '')?.[1]);
});
