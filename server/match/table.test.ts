import type { AddressInfo } from 'node:net';
import { WebSocket } from 'ws';
import {
  type ClientBodyInit,
  decodeServerFrame,
  encodeClientFrame,
  type ServerBody,
  type ServerFrame,
} from '@/protocol/tableFrames';
import { CLIENT_MSG_TYPE, SERVER_MSG_TYPE, UNIQUE_ACTION_ID } from '@/protocol/tableMessages';
import { BATTLE_RESULT_TYPE, PLAYER_STATE } from '@/protocol/tableValues';
import type { ControlCommands, ControlResults } from '../control/contract';
import { startServer } from '../startServer';
import type { MatchSettings } from './matchSettings';

const AT_ONCE: Partial<MatchSettings> = {
  startDelayMs: 0,
  fillSeatsMs: 20,
  botDelayMs: [0, 2],
  cellMs: 0,
  captureMs: 0,
  noMoveMs: 0,
};

let server: Awaited<ReturnType<typeof startServer>>;
let origin: string;
beforeAll(async () => {
  server = await startServer({ port: 0, host: '127.0.0.1' });
  origin = `127.0.0.1:${(server.http.address() as AddressInfo).port}`;
});
afterAll(() => {
  for (const { vanish } of visitors) vanish();
  server.http.close();
});

function control<N extends keyof ControlCommands>(name: N, command: ControlCommands[N]) {
  return server.world.control.run(name, command)?.answer as N extends keyof ControlResults
    ? ControlResults[N]
    : undefined;
}

function openTable(order: Partial<ControlCommands['openTable']> = {}) {
  const settings = { ...AT_ONCE, ...order.settings };
  const { battleId, seats } = control('openTable', { players: 2, ...order, settings });
  const [first, second] = seats;
  if (!first || !second) throw new Error('no seats');
  return { battleId, seats, first, second, read: () => control('readMatch', { battleId }) };
}

const visitors: Visitor[] = [];

/** A player's connection to the table. Keeps all frames, and can wait for one. */
class Visitor {
  readonly frames: ServerFrame[] = [];
  closeCode?: number;
  onFrame: (frame: ServerFrame) => void = () => {};
  private readonly socket: WebSocket;

  constructor(socketPath: string) {
    this.socket = new WebSocket(`ws://${origin}${socketPath}`);
    this.socket.on('message', (data: Buffer) => {
      const frame = decodeServerFrame(new Uint8Array(data));
      this.frames.push(frame);
      this.onFrame(frame);
    });
    visitors.push(this);
    this.socket.on('error', () => {});
    this.socket.on('close', (code) => {
      this.closeCode = code;
    });
  }

  send<Type extends CLIENT_MSG_TYPE>(type: Type, body: ClientBodyInit<Type>) {
    this.socket.send(encodeClientFrame(type, body, 'id'));
  }

  sendBytes = (bytes: Uint8Array) => this.socket.send(bytes);
  ready = () => this.send(CLIENT_MSG_TYPE.ClientReady, {});
  roll = (turnId: number) =>
    this.send(CLIENT_MSG_TYPE.InvokeAction, { uniqueActionId: UNIQUE_ACTION_ID.DICE_ROLLED, turnId });
  pick = (turnId: number, actionSpecificData: string) =>
    this.send(CLIENT_MSG_TYPE.InvokeAction, {
      uniqueActionId: UNIQUE_ACTION_ID.PAWN_SELECTED,
      actionSpecificData,
      turnId,
    });

  all<Type extends SERVER_MSG_TYPE>(type: Type): ServerBody<Type>[] {
    return this.frames.filter((frame) => frame.type === type).map(({ message }) => message as ServerBody<Type>);
  }

  async next<Type extends SERVER_MSG_TYPE>(type: Type, matches: (body: ServerBody<Type>) => boolean = () => true) {
    const found = await until(() => this.all(type).find(matches));
    this.frames.splice(0, this.frames.findIndex(({ message }) => message === found) + 1);
    return found;
  }

  leave = () => this.socket.close();
  vanish = () => this.socket.terminate();
}

async function until<T>(find: () => T | undefined | false): Promise<T> {
  const end = Date.now() + 20_000;
  for (;;) {
    const found = find();
    if (found !== undefined && found !== false) return found;
    if (Date.now() > end) throw new Error(`Waited in vain for ${find}`);
    await new Promise((resolve) => setTimeout(resolve, 2));
  }
}

/** Connects two players to a running table. It is the first one's turn, with the pawns placed as given. */
async function twoPeople(arrangement: Omit<ControlCommands['setMatch'], 'battleId'> = {}, settings = {}) {
  const table = openTable({ settings: { fillSeatsMs: 60_000, ...settings } });
  const { battleId, first, second } = table;
  control('setMatch', { battleId, turnOf: first.playerId, ...arrangement });
  const people = [new Visitor(first.socketPath), new Visitor(second.socketPath)] as const;
  for (const person of people) {
    await person.next(SERVER_MSG_TYPE.GameState);
    person.ready();
  }
  for (const person of people) await person.next(SERVER_MSG_TYPE.TurnInfo);
  return { ...table, people };
}

const ids = (frames: ServerFrame[]) => frames.map(({ type }) => SERVER_MSG_TYPE[type]);

test.each([
  ['a wrong secret', (path: string) => path.replace(/.(?=&playerId)/, (last) => (last === '0' ? '1' : '0'))],
  ["another player's id", (path: string) => path.replace(/\d$/, (last) => String((Number(last) + 1) % 10))],
  ['no key', () => '/table'],
])('a socket with %s is refused', async (_, spoil) => {
  const visitor = new Visitor(spoil(openTable().first.socketPath));
  expect(await until(() => visitor.closeCode)).toBe(1006);
  expect(visitor.frames).toEqual([]);
});

test('a turn is sent in the order that the app relies on, with captured pawns before the capturing one', async () => {
  // Blue's first pawn is three cells ahead of green's.
  const { people, battleId, first, second, read } = await twoPeople({ pawns: { g1: 3, b1: 6 } });
  const [green, blue] = people;
  control('nextDice', { battleId, values: [3] });
  green.roll(1);
  const { servVars } = await green.next(SERVER_MSG_TYPE.PlayerServVarUpdate);
  expect(servVars).toMatchObject({ color: 'greenPiece', dieRoll: '3', missMoves: '0' });
  await until(() => green.frames.length === 2);
  expect(ids(green.frames)).toEqual(['GameObjectServVarUpdate', 'GameStateServVarUpdate']);
  expect(green.all(SERVER_MSG_TYPE.GameObjectServVarUpdate)[0]?.gameObjects).toHaveLength(4);
  green.frames.length = 0;
  blue.frames.length = 0;

  green.roll(1);
  blue.pick(1, 'b1');
  green.pick(1, 'b1');
  green.pick(1, 'g1');
  green.pick(1, 'g1');
  await blue.next(SERVER_MSG_TYPE.TurnInfo, ({ turnId }) => turnId === 2);
  expect(ids(green.frames)).toEqual([
    'ForcedPositionUpdate',
    'ForcedPositionUpdate',
    'GameObjectServVarUpdate',
    'PlayerServVarUpdate',
    'PlayerServVarUpdate',
    'scoreInfo',
    'scoreInfo',
    'GameStateServVarUpdate',
    'GameStateServVarUpdate',
    'TurnInfo',
  ]);
  const [captured, walk] = green.all(SERVER_MSG_TYPE.ForcedPositionUpdate).map(({ gameObjects }) => gameObjects[0]);
  expect(captured).toMatchObject({ id: 'b1', message: 'isKilled', props: { pathIndex: '27' } });
  expect(walk).toMatchObject({ id: 'g1', message: '', props: { pathIndex: '6' } });
  expect(green.all(SERVER_MSG_TYPE.scoreInfo)).toMatchObject([
    { playerId: first.playerId, score: 23, scoreMessage: '{"dieRoll":3,"extra":20}' },
    { playerId: second.playerId, score: -31, scoreMessage: '{"dieRoll":0,"extra":-31}' },
  ]);
  const reset = { isDiceRevealed: 'false', isTurnProcessed: 'false', isPawnMovementPossible: 'true' };
  expect(green.all(SERVER_MSG_TYPE.GameStateServVarUpdate)[1]?.servVars).toMatchObject(reset);
  // Repeated actions, actions for another player's turn and for another player's pawn only leave a line in the log.
  const { log } = read();
  expect(log.filter(({ what }) => what !== 'refused').map(({ what, turnId }) => [what, turnId])).toEqual([
    ['roll', 1],
    ['pick', 1],
  ]);
  expect(log).toHaveLength(6);
});

test('a third six tells all players why the turn passes, and does not report that no pawn can move', async () => {
  const { people, battleId, second, read } = await twoPeople({}, { noMoveMs: 1_000 });
  const [green] = people;
  control('nextDice', { battleId, values: [6, 6, 6] });
  const roll = (turnId: number) => {
    green.roll(turnId);
    return green.next(SERVER_MSG_TYPE.GameStateServVarUpdate, ({ servVars }) => servVars.isDiceRevealed === 'true');
  };
  for (const turnId of [1, 2]) {
    await roll(turnId);
    green.pick(turnId, 'g1');
    await green.next(SERVER_MSG_TYPE.TurnInfo);
    // A repeated request that arrives late must not roll the die of the next turn.
    green.roll(turnId);
  }
  expect((await roll(3)).servVars.isPawnMovementPossible).not.toBe('false');
  const late = { what: 'refused', reason: 'roll: another turn' };
  expect(read().log.filter(({ what }) => what === 'refused')).toMatchObject([late, late]);
  for (const person of people) {
    expect((await person.next(SERVER_MSG_TYPE.GameTip)).message).toContain('Third six');
    expect((await person.next(SERVER_MSG_TYPE.TurnInfo)).playerId).toBe(second.playerId);
  }
});

test('a player who reconnects in the middle of a turn finds it unchanged, and can complete it', async () => {
  const { people, battleId, first, read } = await twoPeople({ pawns: { g1: 7 } });
  control('nextDice', { battleId, values: [5] });
  people[0].roll(1);
  people[0].leave();
  await until(() => read().turn.phase === 'pick');
  const again = new Visitor(first.socketPath);
  const state = await again.next(SERVER_MSG_TYPE.GameState);
  expect(state).toMatchObject({
    gameState: 20,
    endGameInfo: '',
    turnInfo: { playerId: first.playerId, turnId: 1, totalTurnTime: 15_000 },
    servVars: { isDiceRevealed: 'true', isTurnProcessed: 'false', isPawnMovementPossible: 'true' },
  });
  expect(state.gameObject.find(({ id }) => id === 'g1')?.servVars).toMatchObject({ pathIndex: '7', canSelect: 'true' });
  again.pick(1, 'g1');
  expect((await again.next(SERVER_MSG_TYPE.ForcedPositionUpdate)).gameObjects[0]?.props.pathIndex).toBe('12');
});

test('extra time is announced with the match clock stopped, and a third missed move ends the match', async () => {
  const settings = { turnMs: 30, extraTimeMs: 40 };
  const { people, first, second, read } = await twoPeople({}, settings);
  const [green, blue] = people;
  const paused = await green.next(SERVER_MSG_TYPE.GameStateServVarUpdate, ({ servVars }) => !!servVars.isGamePaused);
  expect(Number(paused.servVars.extraTimeStartTime)).toBeGreaterThan(0);
  const { endGameInfo } = await blue.next(SERVER_MSG_TYPE.GameResult);
  expect(endGameInfo.map(({ playerId, resultType }) => [playerId, resultType])).toEqual([
    [second.playerId, BATTLE_RESULT_TYPE.WIN],
    [first.playerId, BATTLE_RESULT_TYPE.AUTO_FORFEIT],
  ]);
  expect(green.all(SERVER_MSG_TYPE.PlayerGameEnded)).toEqual([
    { playerId: first.playerId, state: PLAYER_STATE.FORFEIT },
  ]);
  expect(green.all(SERVER_MSG_TYPE.DestroyGameObject)[0]?.gameObjectIds).toEqual(['g1', 'g2', 'g3', 'g4']);
  expect(read()).toMatchObject({ stage: 'over', endReason: 'Max miss moves reached' });
});

test('entry fees and the prize go through the ledger, and a player who comes late gets the result', async () => {
  const { accounts, ledger } = server.world;
  const users = ['9811111111', '9811111112'].map((mobile) => accounts.create(mobile).userId);
  const before = users.map((user) => ledger.balances(user));
  const order = { userIds: users, entryFeeRupees: 10, prizesRupees: [18] };
  const { first, second } = openTable(order);
  const people = [new Visitor(first.socketPath), new Visitor(second.socketPath)] as const;
  for (const person of people) await person.next(SERVER_MSG_TYPE.GameState);
  for (const person of people) person.ready();
  await people[0].next(SERVER_MSG_TYPE.TurnInfo);
  people[1].send(CLIENT_MSG_TYPE.ForfeitGame, {});
  const { endGameInfo } = await people[0].next(SERVER_MSG_TYPE.GameResult);
  const after = users.map((user) => ledger.balances(user));
  expect(after.map(({ deposit }, at) => deposit - (before[at]?.deposit ?? 0))).toEqual([-1_000, -1_000]);
  expect(after.map(({ winnings }, at) => winnings - (before[at]?.winnings ?? 0))).toEqual([1_800, 0]);
  const offer = { showReinvest: true, vodAmount: Math.fround(1.8) };
  expect(endGameInfo[0]).toMatchObject({ winAmount: 18, userBalance: 516, sufficientBalance: true, ...offer });
  expect(endGameInfo[1]).toMatchObject({ winAmount: 0, userBalance: 0 });
  const late = await new Visitor(second.socketPath).next(SERVER_MSG_TYPE.GameState);
  expect(late.endGameInfo).toBe('{"reason":"All others have left"}');
  expect(late.gameResult?.endGameInfo[0]).toMatchObject({ playerId: users[0], resultType: BATTLE_RESULT_TYPE.WIN });

  // The other player never arrives: the match is cancelled and the fees are refunded.
  const cancelled = openTable({ ...order, settings: { arrivalMs: 1_000 } });
  const waiting = new Visitor(cancelled.first.socketPath);
  await waiting.next(SERVER_MSG_TYPE.GameState);
  waiting.ready();
  const result = await waiting.next(SERVER_MSG_TYPE.GameResult);
  expect(result.endGameInfo[0]?.resultType).toBe(BATTLE_RESULT_TYPE.CANCELLED);
  expect(users.map((user) => ledger.balances(user))).toEqual(after);
});

test.each<[string, here: number[], leaving: number[], gains: number[]]>([
  ['a player who waits in vain and leaves gets the fee back, and so does the absent one', [0], [0], [0, 0]],
  ['both fees are refunded if the absent player leaves as well', [0], [0, 1], [0, 0]],
  ['both fees are refunded if both leave before either has arrived', [], [1, 0], [0, 0]],
  ['a player who is there wins if the absent one leaves', [0], [1, 0], [8, -10]],
  ['once both players are there, the one who leaves first loses', [0, 1], [0, 1], [-10, 8]],
])('%s', async (_, here, leaving, gains) => {
  const { accounts, ledger, tables } = server.world;
  const userIds = ['9811111113', '9811111114'].map((mobile) => accounts.create(mobile).userId);
  const total = (userId: number) => Object.values(ledger.balances(userId)).reduce((sum, paise) => sum + paise, 0) / 100;
  const before = userIds.map(total);
  const settings = { startDelayMs: 60_000 };
  const { battleId, seats, read } = openTable({ userIds, entryFeeRupees: 10, prizesRupees: [18], settings });
  const people = seats.map(({ socketPath }) => new Visitor(socketPath));
  for (const person of people) await person.next(SERVER_MSG_TYPE.GameState);
  for (const at of here) people[at]?.ready();
  for (const at of here) people[at]?.send(CLIENT_MSG_TYPE.PingRequest, { currentEpochTime: 5 });
  for (const at of here) await people[at]?.next(SERVER_MSG_TYPE.PingResponse);
  for (const at of leaving) tables.find(battleId)?.leave(userIds[at] ?? 0);
  // Too late: the match is over.
  for (const person of people) person.ready();
  for (const person of people) {
    const { endGameInfo } = await person.next(SERVER_MSG_TYPE.GameResult);
    // Otherwise the player's other window would start another paid search, as after a broken connection.
    expect(endGameInfo.every(({ gameEndSubType }) => !gameEndSubType)).toBe(true);
  }
  expect(read().stage).toBe('over');
  expect(userIds.map((userId, at) => total(userId) - (before[at] ?? 0))).toEqual(gains);
});

test('chat messages go to the other players, with the sender taken from the connection', async () => {
  const { people, first } = await twoPeople();
  people[0].send(CLIENT_MSG_TYPE.ChatSend, { type: 1, msg: `{"fromPlayerId":5}`, toPlayerId: 5 });
  expect(await people[1].next(SERVER_MSG_TYPE.ChatReceive)).toMatchObject({ fromPlayerId: first.playerId });
  people[1].send(CLIENT_MSG_TYPE.PingRequest, { currentEpochTime: 5 });
  await people[1].next(SERVER_MSG_TYPE.PingResponse, (pong) => pong.requestMessageEpochTime === 5);
  expect(people[0].all(SERVER_MSG_TYPE.ChatReceive)).toEqual([]);
});

test('a frame that cannot be answered closes only its own socket', async () => {
  const { people } = await twoPeople();
  const logged = jest.spyOn(console, 'error').mockImplementation();
  // A ping with the time 2^53 + 1, which is too large to be sent back as a number.
  people[0].sendBytes(Buffer.from('18012209088180808080808010', 'hex'));
  await until(() => people[0].closeCode === 1011);
  people[1].send(CLIENT_MSG_TYPE.PingRequest, { currentEpochTime: 5 });
  await people[1].next(SERVER_MSG_TYPE.PingResponse);
  logged.mockRestore();
});

/** Adds up the scores the way a player's app does. */
function keepScore(scores: Map<number, number>, { type, message }: ServerFrame) {
  if (type === SERVER_MSG_TYPE.GameState) {
    for (const { playerId, score } of message.playerInfo?.players ?? []) scores.set(playerId, score);
  } else if (type === SERVER_MSG_TYPE.scoreInfo) {
    scores.set(message.playerId, (scores.get(message.playerId) ?? 0) + message.score);
  }
}

/** Rolls the die, or tries to move every pawn. */
function takeTurn(person: Visitor, playerId: number, { turn, stage, pawns }: ControlResults['readMatch']) {
  if (stage !== 'running' || turn.playerId !== playerId) return;
  if (turn.phase === 'roll') person.roll(turn.id);
  if (turn.phase === 'pick') for (const id of Object.keys(pawns)) person.pick(turn.id, id);
}

async function playWithLostConnection(players: 2 | 3 | 4, mobile: string) {
  const settings = { matchMs: 600, turnMs: 300, extraTimeMs: 50 };
  const { userId } = server.world.accounts.create(mobile);
  const { first, read } = openTable({ players, userIds: [userId], settings });
  const scores = new Map<number, number>();
  const visit = () => {
    const person = new Visitor(first.socketPath);
    person.onFrame = (frame) => {
      keepScore(scores, frame);
      if (frame.type === SERVER_MSG_TYPE.GameState && frame.message.gameState === 0) person.ready();
      else takeTurn(person, first.playerId, read());
    };
    return person;
  };
  const early = visit();
  await early.next(SERVER_MSG_TYPE.TurnInfo);
  early.leave();
  const person = visit();
  // The result arrives at the end of the match, or in the snapshot if the player reconnects after it.
  const isOver = () => person.all(SERVER_MSG_TYPE.GameState).some(({ gameResult }) => gameResult);
  await until(() => person.all(SERVER_MSG_TYPE.GameResult)[0] ?? isOver());
  return { scores, ...read() };
}

test('whole matches with bots and lost connections end with one result that matches all reported points', async () => {
  const tables = Array.from({ length: 5 }, () => [2, 3, 4] as const).flat();
  const matches = await Promise.all(tables.map((players, at) => playWithLostConnection(players, `98333333${at + 10}`)));
  for (const { scores, log, placings = [], players } of matches) {
    expect(new Map(placings.map(({ playerId, score }) => [playerId, score]))).toEqual(scores);
    expect(placings[0]?.position).toBe(1);
    for (const { playerId } of players) {
      const moves = log.filter((entry) => entry.playerId === playerId && entry.what === 'pick');
      expect(new Set(moves.map(({ turnId }) => turnId)).size).toBe(moves.length);
    }
  }
});
