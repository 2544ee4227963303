import { strFromU8, unzipSync } from 'fflate';
import { files } from '@/device/files';
import { CLOSE_TYPE } from '@/protocol/tableValues';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import {
  clientReadyAction,
  closeConnection,
  pawnSelectionAction,
  rollDiceAction,
} from '@/src/gameTable/engine/connection/clientActions';
import { connectGameTable } from '@/src/gameTable/engine/connection/connectGameTable';
import { GAME_TABLE_ACTIONS } from '@/src/gameTable/engine/gameTableSlice';
import { BATTLE_LOGS } from '@/src/gameTable/engine/logs/battleLogger';
import type { MatchSettings } from '../../server/match/matchSettings';
import { EnginePlayer, until } from './EnginePlayer';
import { type LocalServer, SERVER_WAIT_MS, startLocalServer } from './localServer';

/** Tests the app's engine and store, without screens, against the local server and its bots. */

// HTTP requests go through Node here, with the session cookie that the phone would store.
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

/** Makes a match last about a second. */
const QUICK: Partial<MatchSettings> = {
  startDelayMs: 20,
  fillSeatsMs: 50,
  botDelayMs: [0, 5],
  cellMs: 1,
  captureMs: 1,
  noMoveMs: 1,
  lateTapMs: 0,
  matchMs: 1000,
};

let server: LocalServer;
beforeAll(async () => {
  server = await startLocalServer();
  mockedRequests.host = server.host;
}, SERVER_WAIT_MS);
afterAll(() => server?.stop());

const table = () => store.getState().gameTable;
const pawnsInStore = () =>
  Object.fromEntries(Object.entries(table().pawns).map(([id, { positionId }]) => [id, positionId]));

/** Opens a table on the server, and returns the URL of each seat. Bots play in the seats that nobody takes. */
const openTable = async (players: 2 | 4, settings: Partial<MatchSettings> = {}, userIds: number[] = []) => {
  const { battleId, seats } = await server.run('openTable', { players, userIds, settings: { ...QUICK, ...settings } });
  return { battleId, seats: seats.map((seat) => ({ ...seat, url: `ws://${server.host}${seat.socketPath}` })) };
};

let player: EnginePlayer | undefined;
/** Takes a seat and plays the match. The previous player of the test is disconnected first. */
const play = (...options: ConstructorParameters<typeof EnginePlayer>) => {
  player?.stop();
  player = new EnginePlayer(...options);
  return player;
};
afterEach(() => player?.stop());

test('each player sees their own colour at the bottom left and the same pawns; only the latest seat stays connected', async () => {
  const { battleId, seats } = await openTable(4, { fillSeatsMs: 60_000 });
  for (const { url, playerId, colour } of seats) {
    play(url);
    await until(() => table().userInfo.playerId === playerId);
    const { pawns } = await server.run('readMatch', { battleId });
    expect(table().quadPlayerMap[1]).toBe(playerId);
    expect(table().players[playerId]?.servVars.color).toBe(`${colour}Piece`);
    expect(pawnsInStore()).toEqual(pawns);
    // Wait, because the server learns only after a moment that the previous player's connection was closed.
    await until(async () => {
      const { players } = await server.run('readMatch', { battleId });
      return players.every((seat) => seat.connections === (seat.playerId === playerId ? 1 : 0));
    });
  }
});

// What goes wrong after each action of the player.
const nothing = () => {};
const cutSometimes = (actions: number) => {
  if (actions % 10 === 2) void server.run('cutSocket', { kind: 'table' });
};
const loseResponse = () => closeConnection(CLOSE_TYPE.INTERNET_UNREACHABLE);

test.each([
  { title: 'on a stable connection', players: 2, disturb: nothing, minConnections: 1 },
  { title: 'with four players and delayed frames', players: 4, delayMs: 100, disturb: nothing, minConnections: 1 },
  {
    title: 'although the connection is cut repeatedly',
    players: 2,
    matchMs: 2500,
    disturb: cutSometimes,
    minConnections: 2,
  },
  // At least one turn with three actions (ready, roll and pick), each of which causes a reconnection.
  { title: 'although no action gets a response', players: 2, disturb: loseResponse, minConnections: 4 },
] as const)("a whole match ends with the server's result $title", async (trial) => {
  const { battleId, seats } = await openTable(trial.players, 'matchMs' in trial ? { matchMs: trial.matchMs } : {});
  await server.run('slowSocket', { kind: 'table', delayMs: 'delayMs' in trial ? trial.delayMs : 0 });
  let actions = 0;
  const user = play(seats[0]?.url ?? '', () => {
    actions += 1;
    trial.disturb(actions);
  });
  const { endGameInfo = {} } = await user.result();

  const report = await server.run('readMatch', { battleId });
  const placings = Object.values(endGameInfo).map(({ playerId, position, score }) => ({ playerId, position, score }));
  const serverPlacings = report.placings?.map(({ playerId, position, score }) => ({ playerId, position, score }));
  // The app sorts the results by player id, the server by place.
  expect(new Set(placings)).toEqual(new Set(serverPlacings));
  await until(() => JSON.stringify(pawnsInStore()) === JSON.stringify(report.pawns));
  for (const { playerId, score } of report.players) expect(table().players[playerId]?.score).toBe(score);
  expect(report.log.filter(({ by, what }) => by === 'person' && what === 'pick')).not.toHaveLength(0);
  expect(user.connectionCount).toBeGreaterThanOrEqual(trial.minConnections);
});

test('the first retry after the server is back restores the table', async () => {
  const { battleId, seats } = await openTable(2, { matchMs: 60_000 });
  const toasts: string[] = [];
  const stopListening = uiEventBus.on('NETWORK_TOAST', ({ networkToastType }) => toasts.push(networkToastType));
  const user = play(seats[0]?.url ?? '');
  const isMatchUnderWay = () => (table().turnInfo.turnId ?? 0) > 4;
  await until(isMatchUnderWay);
  await server.run('cutSocket', { kind: 'table', refuseMs: 1500 });
  await until(() => toasts.includes('NO_INTERNET'));
  // This change is only in the snapshot that the server sends after the reconnection.
  await server.run('setMatch', { battleId, scores: { [seats[1]?.playerId ?? 0]: 500 } });
  await until(() => Object.values(table().players).some(({ score }) => score >= 500));
  expect(toasts.indexOf('INTERNET_IS_BACK')).toBeGreaterThan(toasts.indexOf('NO_INTERNET'));
  // The app retries once a second: the first retry is refused, the second succeeds.
  expect(user.connectionCount).toBeLessThanOrEqual(3);
  stopListening();
});

test('a tap that is lost with the connection is sent again in the same turn, but never in a later one', async () => {
  const untouched = { matchMs: 600_000, turnMs: 60_000, botDelayMs: [60_000, 60_000] as [number, number] };
  const { battleId, seats } = await openTable(2, untouched);
  const [own, opponent] = seats;
  if (!own || !opponent) throw new Error('No seats');
  const match = () => server.run('readMatch', { battleId });
  const giveTurn = async (turnOf: number) => {
    await server.run('setMatch', { battleId, turnOf });
    const { turn } = await match();
    await until(() => table().turnInfo.turnId === turn.id);
  };
  const tapWhileOffline = async (tap: () => void, meanwhile = async () => {}) => {
    await server.run('cutSocket', { kind: 'table', refuseMs: 60_000 });
    await until(async () => (await match()).players.every(({ connections }) => connections === 0));
    tap();
    await meanwhile();
    await server.run('cutSocket', { kind: 'table' });
    await until(async () => (await match()).players.some(({ connections }) => connections === 1));
  };
  const actions = async () => (await match()).log.map(({ turnId, what }) => `${what} ${turnId}`);

  sendAction(GAME_TABLE_ACTIONS.CLEAR_STORE);
  connectGameTable(own.url);
  await until(() => table().gameState.gameState === 0);
  clientReadyAction();
  await until(() => table().turnInfo.turnId === 1);
  await server.run('nextDice', { battleId, values: [3] });
  await giveTurn(own.playerId);
  const { turnId } = table().turnInfo;

  await tapWhileOffline(rollDiceAction);
  await until(() => table().gameState.servVars.isDiceRevealed === 'true');
  const { pawnsList, pawns } = table();
  const ownPawn = pawnsList.find((id) => pawns[id]?.servVars.canSelect === 'true') ?? '';
  await tapWhileOffline(() => pawnSelectionAction(ownPawn));
  await until(async () => (await match()).turn.playerId === opponent.playerId);
  expect(await actions()).toEqual([`roll ${turnId}`, `pick ${turnId}`]);

  await giveTurn(own.playerId);
  await tapWhileOffline(rollDiceAction, async () => {
    await server.run('setMatch', { battleId, turnOf: own.playerId });
  });
  await until(() => table().turnInfo.turnId === (turnId ?? 0) + 3);
  expect(await actions()).toHaveLength(2);
});

test("after the match its log is uploaded once, as a readable archive that does not contain the table's key", async () => {
  await files.remove(BATTLE_LOGS);
  const { userId, sid } = (await server.run('signIn', { mobile: '9876543210' })) as { userId: number; sid: string };
  mockedRequests.cookie = `connect.sid=${sid}`;
  const { battleId, seats } = await openTable(2, { matchMs: 300 }, [userId]);
  await play(seats[0]?.url ?? '').result();
  // Leaving the table uploads the log.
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
