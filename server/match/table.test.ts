/*
 * Runs a real server on a local port and plays against it through WebSockets, as the app would.
 * Control commands are called inside the process to fix dice, pawns and time limits, while players
 * act through encoded frames. `TableClient` stores each decoded frame, and the tests wait for the
 * frames they need; a wait discards what came before, so the order of waits matters. The server,
 * its accounts and its ledger are shared by all tests, which is why they use different mobile
 * numbers and mostly compare balances before and after.
 */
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

/**
 * Close code for a socket whose key is refused. Codes from 4000 to 4999 are free for applications
 * to define.
 */
const DO_NOT_RECONNECT_CODE = 4_030;

/**
 * Laid under the settings of each table opened here. Turn, extra, match and arrival times are not
 * listed, so they keep their usual values unless a test sets them.
 */
const WITHOUT_DELAYS: Partial<MatchSettings> = {
  startDelayMs: 0,
  fillSeatsMs: 20,
  botDelayMs: [0, 2],
  cellMs: 0,
  captureMs: 0,
  noMoveMs: 0,
  lateTapMs: 0,
};

let server: Awaited<ReturnType<typeof startServer>>;
/**
 * Known only after `beforeAll`, so a `TableClient` can be created only inside a test.
 */
let origin: string;
beforeAll(async () => {
  // With port 0, the system picks a free port. The real one must therefore be read from the
  // address afterwards.
  server = await startServer({ port: 0, host: '127.0.0.1' });
  origin = `127.0.0.1:${(server.http.address() as AddressInfo).port}`;
});
afterAll(() => {
  // `close` waits for open connections to end, so the sockets are cut first, without a closing
  // handshake.
  for (const client of clients) client.terminate();
  server.http.close();
});

function control<N extends keyof ControlCommands>(name: N, command: ControlCommands[N]) {
  // Only commands listed in `ControlResults` have an answer. For the others the type is
  // `undefined`, so a test cannot use a result that does not exist.
  return server.world.control.run(name, command)?.answer as N extends keyof ControlResults
    ? ControlResults[N]
    : undefined;
}

function openTable(options: Partial<ControlCommands['openTable']> = {}) {
  const settings = { ...WITHOUT_DELAYS, ...options.settings };
  // `settings` comes after `...options`; otherwise the caller's partial settings would replace the
  // merged ones and bring the delays back.
  const { battleId, seats } = control('openTable', { players: 2, ...options, settings });
  const [first, second] = seats;
  if (!first || !second) throw new Error('no seats');
  // `read` asks the server anew at each call, so it shows the match as it is at that moment.
  return { battleId, seats, first, second, read: () => control('readMatch', { battleId }) };
}

/**
 * Every socket of every test, so that `afterAll` can end those still open. Local variables named
 * `clients` hide this list inside tests.
 */
const clients: TableClient[] = [];

/** A player's socket to the table. Keeps all frames, and can wait for one. */
class TableClient {
  readonly frames: ServerFrame[] = [];
  closeCode?: number;
  /**
   * Called after the frame has been stored, so a handler finds it in `frames` too.
   */
  onFrame: (frame: ServerFrame) => void = () => {};
  private readonly socket: WebSocket;

  constructor(socketPath: string) {
    this.socket = new WebSocket(`ws://${origin}${socketPath}`);
    this.socket.on('message', (data: Buffer) => {
      const frame = decodeServerFrame(new Uint8Array(data));
      this.frames.push(frame);
      this.onFrame(frame);
    });
    clients.push(this);
    // Node throws when an "error" event has no listener, which would fail the run. Tests look at
    // `closeCode` instead.
    this.socket.on('error', () => {});
    this.socket.on('close', (code) => {
      this.closeCode = code;
    });
  }

  send<Type extends CLIENT_MSG_TYPE>(type: Type, body: ClientBodyInit<Type>) {
    // `ws` throws if the socket is still connecting, so wait for a first frame before sending.
    this.socket.send(encodeClientFrame(type, body, 'id'));
  }

  sendBytes = (bytes: Uint8Array) => this.socket.send(bytes);
  ready = () => this.send(CLIENT_MSG_TYPE.ClientReady, {});
  /**
   * The request names its turn, so that the server can refuse one that arrives after the turn has
   * passed.
   */
  roll = (turnId: number) =>
    this.send(CLIENT_MSG_TYPE.InvokeAction, { uniqueActionId: UNIQUE_ACTION_ID.DICE_ROLLED, turnId });
  /**
   * `actionSpecificData` is the id of the pawn to move, such as "g1".
   */
  pick = (turnId: number, actionSpecificData: string) =>
    this.send(CLIENT_MSG_TYPE.InvokeAction, {
      uniqueActionId: UNIQUE_ACTION_ID.PAWN_SELECTED,
      actionSpecificData,
      turnId,
    });

  all<Type extends SERVER_MSG_TYPE>(type: Type): ServerBody<Type>[] {
    // Leaves `frames` as it is, but sees only what earlier calls of `next` have not dropped.
    return this.frames.filter((frame) => frame.type === type).map(({ message }) => message as ServerBody<Type>);
  }

  /** Waits for the next message of this type, and drops all frames up to it. */
  async next<Type extends SERVER_MSG_TYPE>(type: Type, matches: (body: ServerBody<Type>) => boolean = () => true) {
    // Frames that have already arrived count as well, so a fast answer is not missed.
    const found = await waitFor(() => this.all(type).find(matches));
    // Finds the frame by the identity of its message, since equal messages can occur twice.
    // Waiting for B in A, B, C leaves only C; A can no longer be found with `all`.
    this.frames.splice(0, this.frames.findIndex(({ message }) => message === found) + 1);
    return found;
  }

  close = () => this.socket.close();
  terminate = () => this.socket.terminate();
}

async function waitFor<T>(find: () => T | undefined | false): Promise<T> {
  const end = Date.now() + 20_000;
  for (;;) {
    const found = find();
    // Only `undefined` and `false` mean "not yet". Other values, including 0 and an empty string,
    // end the wait.
    if (found !== undefined && found !== false) return found;
    // The text of the function is part of the error, which shows what was being waited for.
    if (Date.now() > end) throw new Error(`Waited in vain for ${find}`);
    // The pause hands control back to the event loop. Without it, no socket could receive anything
    // while this loop runs.
    await new Promise((resolve) => setTimeout(resolve, 2));
  }
}

/** Starts a match of two connected players. It is the first one's turn, with the pawns placed as given. */
async function startMatchOfTwo(arrangement: Omit<ControlCommands['setMatch'], 'battleId'> = {}, settings = {}) {
  // A minute before bots fill seats leaves time for both clients to connect. The caller's settings
  // come last and can change this.
  const table = openTable({ settings: { fillSeatsMs: 60_000, ...settings } });
  const { battleId, first, second } = table;
  // Done before the sockets connect, so their first snapshot already shows this arrangement.
  control('setMatch', { battleId, turnOf: first.playerId, ...arrangement });
  const clients = [new TableClient(first.socketPath), new TableClient(second.socketPath)] as const;
  for (const client of clients) {
    // The snapshot also proves that the socket is open, which `ready` needs.
    await client.next(SERVER_MSG_TYPE.GameState);
    client.ready();
  }
  // Drops everything up to the first turn, so a test begins with the frames that follow it.
  for (const client of clients) await client.next(SERVER_MSG_TYPE.TurnInfo);
  return { ...table, clients };
}

/**
 * A numeric enum also maps numbers back to names, which makes a failed comparison of frame order
 * readable.
 */
const typeNames = (frames: ServerFrame[]) => frames.map(({ type }) => SERVER_MSG_TYPE[type]);

// Each function spoils a valid path in one way. The secret's last character becomes 0, or 1 if it
// was 0, so it surely differs. The last digit of the player id goes up by one, with 9 turning into
// 0.
test.each([
  ['a wrong secret', (path: string) => path.replace(/.(?=&playerId)/, (last) => (last === '0' ? '1' : '0'))],
  ["another player's id", (path: string) => path.replace(/\d$/, (last) => String((Number(last) + 1) % 10))],
  ['no key', () => '/table'],
])('a socket with %s is refused', async (_, spoil) => {
  const client = new TableClient(spoil(openTable().first.socketPath));
  expect(await waitFor(() => client.closeCode)).toBe(DO_NOT_RECONNECT_CODE);
  // Nothing of the match may reach the socket before it is closed.
  expect(client.frames).toEqual([]);
});

test('a turn is sent in the order that the app relies on, with captured pawns before the capturing one', async () => {
  // Blue's first pawn is three cells ahead of green's.
  const { clients, battleId, first, second, read } = await startMatchOfTwo({ pawns: { g1: 3, b1: 6 } });
  const [green, blue] = clients;
  // Fixes the die before the roll: 3 takes g1 from cell 3 to cell 6, where b1 stands.
  control('nextDice', { battleId, values: [3] });
  green.roll(1);
  const { servVars } = await green.next(SERVER_MSG_TYPE.PlayerServVarUpdate);
  expect(servVars).toMatchObject({ color: 'greenPiece', dieRoll: '3', missMoves: '0' });
  // `next` has dropped the player update and all before it, so exactly the two frames after it
  // should be left.
  await waitFor(() => green.frames.length === 2);
  expect(typeNames(green.frames)).toEqual(['GameObjectServVarUpdate', 'GameStateServVarUpdate']);
  // Green's four pawns can now be selected.
  expect(green.all(SERVER_MSG_TYPE.GameObjectServVarUpdate)[0]?.gameObjects).toHaveLength(4);
  // Emptied so that the list checked below holds only the frames caused by the move.
  green.frames.length = 0;
  blue.frames.length = 0;

  // Only the fourth of these requests is valid: the die is rolled already, it is not blue's turn, and so on.
  green.roll(1);
  blue.pick(1, 'b1');
  // Refused because the pawn is not green's. The last request is refused because it repeats a move
  // already made.
  green.pick(1, 'b1');
  green.pick(1, 'g1');
  green.pick(1, 'g1');
  await blue.next(SERVER_MSG_TYPE.TurnInfo, ({ turnId }) => turnId === 2);
  expect(typeNames(green.frames)).toEqual([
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
  // The order of these two frames is the point: the captured pawn must come first.
  const [captured, moved] = green.all(SERVER_MSG_TYPE.ForcedPositionUpdate).map(({ gameObjects }) => gameObjects[0]);
  // Back at cell 27, where blue starts. From there, 31 steps lead to 58, which on a ring of 52
  // cells is cell 6, where it was captured.
  expect(captured).toMatchObject({ id: 'b1', message: 'isKilled', props: { pathIndex: '27' } });
  // Green gains 3 for the steps and 20 for the capture, which makes the 23 below.
  expect(moved).toMatchObject({ id: 'g1', message: '', props: { pathIndex: '6' } });
  // Blue's pawn had gone 31 steps from its start, each worth a point.
  expect(green.all(SERVER_MSG_TYPE.scoreInfo)).toMatchObject([
    { playerId: first.playerId, score: 23, scoreMessage: '{"dieRoll":3,"extra":20}' },
    { playerId: second.playerId, score: -31, scoreMessage: '{"dieRoll":0,"extra":-31}' },
  ]);
  const reset = { isDiceRevealed: 'false', isTurnProcessed: 'false', isPawnMovementPossible: 'true' };
  // The second of the two state updates prepares the next turn: the die is hidden again and
  // nothing has been processed yet.
  expect(green.all(SERVER_MSG_TYPE.GameStateServVarUpdate)[1]?.servVars).toMatchObject(reset);
  // The invalid requests appear in the log as refused, and have no other effect.
  const { log } = read();
  expect(log.filter(({ what }) => what !== 'refused').map(({ what, turnId }) => [what, turnId])).toEqual([
    ['roll', 1],
    ['pick', 1],
  ]);
  // Two accepted requests and four refused ones.
  expect(log).toHaveLength(6);
});

test('after a third six, all players are told why the turn passes, and not that no pawn can move', async () => {
  const { clients, battleId, second, read } = await startMatchOfTwo({}, { noMoveMs: 1_000 });
  const [green] = clients;
  // One die for each of the turns 1, 2 and 3. A six gives green another turn, which has a new id.
  control('nextDice', { battleId, values: [6, 6, 6] });
  const roll = (turnId: number) => {
    green.roll(turnId);
    // Skips state updates that don't show the die, such as the reset at the start of a turn.
    return green.next(SERVER_MSG_TYPE.GameStateServVarUpdate, ({ servVars }) => servVars.isDiceRevealed === 'true');
  };
  for (const turnId of [1, 2]) {
    await roll(turnId);
    green.pick(turnId, 'g1');
    await green.next(SERVER_MSG_TYPE.TurnInfo);
    // A repeated request that arrives late must not roll the die of the next turn.
    green.roll(turnId);
  }
  // The value "false" would make the app say that no pawn can move, which is not why the turn
  // ends.
  expect((await roll(3)).servVars.isPawnMovementPossible).not.toBe('false');
  const lateRoll = { what: 'refused', reason: 'roll: another turn' };
  // One late roll from each pass of the loop. The arrays must have equal length, so no other
  // request may have been refused.
  expect(read().log.filter(({ what }) => what === 'refused')).toMatchObject([lateRoll, lateRoll]);
  for (const client of clients) {
    // For blue, this wait also drops the `TurnInfo` frames of turns 2 and 3, which it has not read
    // yet. The next one is therefore the turn that passes to blue, so these two waits must stay in
    // this order.
    expect((await client.next(SERVER_MSG_TYPE.GameTip)).message).toContain('Third six');
    expect((await client.next(SERVER_MSG_TYPE.TurnInfo)).playerId).toBe(second.playerId);
  }
});

test('a player who reconnects in the middle of a turn finds it unchanged, and can complete it', async () => {
  const { clients, battleId, first, read } = await startMatchOfTwo({ pawns: { g1: 7 } });
  control('nextDice', { battleId, values: [5] });
  clients[0].roll(1);
  clients[0].close();
  // The socket is gone, so only the match itself can tell that the roll was handled. Reconnecting
  // earlier could show a turn without a die.
  await waitFor(() => read().turn.phase === 'pick');
  const reconnected = new TableClient(first.socketPath);
  const state = await reconnected.next(SERVER_MSG_TYPE.GameState);
  expect(state).toMatchObject({
    // The match has started.
    gameState: 20,
    endGameInfo: '',
    turnInfo: { playerId: first.playerId, turnId: 1, totalTurnTime: 15_000 },
    servVars: { isDiceRevealed: 'true', isTurnProcessed: 'false', isPawnMovementPossible: 'true' },
  });
  // The pawn still stands on cell 7 and can be selected. The pick below moves it by the 5 rolled
  // before the connection was lost, to cell 12.
  expect(state.gameObject.find(({ id }) => id === 'g1')?.servVars).toMatchObject({ pathIndex: '7', canSelect: 'true' });
  reconnected.pick(1, 'g1');
  expect((await reconnected.next(SERVER_MSG_TYPE.ForcedPositionUpdate)).gameObjects[0]?.props.pathIndex).toBe('12');
});

test('extra time is announced with the match clock stopped, and a third missed move ends the match', async () => {
  // Nobody acts in this test, so each turn simply runs out. Green begins and therefore reaches its
  // third missed move while blue has only two.
  const settings = { turnMs: 30, extraTimeMs: 40 };
  const { clients, first, second, read } = await startMatchOfTwo({}, settings);
  const [green, blue] = clients;
  // These variables travel as strings, so the comparison is with "true" and not with a boolean.
  const isPaused = ({ servVars }: { servVars: Record<string, string> }) => servVars.isGamePaused === 'true';
  const paused = await green.next(SERVER_MSG_TYPE.GameStateServVarUpdate, isPaused);
  expect(Number(paused.servVars.extraTimeStartTime)).toBeGreaterThan(0);
  const { endGameInfo } = await blue.next(SERVER_MSG_TYPE.GameResult);
  expect(endGameInfo.map(({ playerId, resultType }) => [playerId, resultType])).toEqual([
    [second.playerId, BATTLE_RESULT_TYPE.WIN],
    [first.playerId, BATTLE_RESULT_TYPE.AUTO_FORFEIT],
  ]);
  // Green's frames since the pause are still stored, because only blue's client waited for the
  // result.
  expect(green.all(SERVER_MSG_TYPE.PlayerGameEnded)).toEqual([
    { playerId: first.playerId, state: PLAYER_STATE.FORFEIT },
  ]);
  expect(green.all(SERVER_MSG_TYPE.DestroyGameObject)[0]?.gameObjectIds).toEqual(['g1', 'g2', 'g3', 'g4']);
  expect(read()).toMatchObject({ stage: 'over', endReason: 'Max miss moves reached' });
});

test('a tap that arrives shortly after the time is up costs no life', async () => {
  const settings = { turnMs: 10, extraTimeMs: 0, lateTapMs: 10_000 };
  const { clients, read } = await startMatchOfTwo({}, settings);
  // Waits 50 ms for a turn of 10 ms without extra time. The roll is late, but well within the 10
  // seconds allowed for late taps.
  await new Promise((resolve) => setTimeout(resolve, 5 * settings.turnMs));
  clients[0].roll(1);
  await waitFor(() => read().log.length > 0);
  // The roll must be the first entry and be accepted for turn 1, so the turn has not been given up
  // before.
  expect(read().log[0]).toMatchObject({ what: 'roll', turnId: 1 });
});

test('entry fees and the prize go through the ledger, and a player who connects late gets the result', async () => {
  const { accounts, ledger } = server.world;
  const users = ['9811111111', '9811111112'].map((mobile) => accounts.create(mobile).userId);
  const before = users.map((user) => ledger.balances(user));
  const options = { userIds: users, entryFeeRupees: 10, prizesRupees: [18] };
  const { first, second } = openTable(options);
  const clients = [new TableClient(first.socketPath), new TableClient(second.socketPath)] as const;
  for (const client of clients) await client.next(SERVER_MSG_TYPE.GameState);
  // A separate loop, so that both sockets are open and have their snapshot before anyone is ready.
  for (const client of clients) client.ready();
  await clients[0].next(SERVER_MSG_TYPE.TurnInfo);
  clients[1].send(CLIENT_MSG_TYPE.ForfeitGame, {});
  const { endGameInfo } = await clients[0].next(SERVER_MSG_TYPE.GameResult);
  const after = users.map((user) => ledger.balances(user));
  // In paise: both players pay the fee of ₹10 from their deposit, and below, the winner's ₹18 goes
  // to winnings.
  expect(after.map(({ deposit }, index) => deposit - (before[index]?.deposit ?? 0))).toEqual([-1_000, -1_000]);
  expect(after.map(({ winnings }, index) => winnings - (before[index]?.winnings ?? 0))).toEqual([1_800, 0]);
  // Discount credits for a tenth of the prize. The message contains it as a 32-bit number.
  const offer = { showReinvest: true, vodAmount: Math.fround(1.8) };
  // New players have ₹508 in cash.
  const userBalance = 508 - 10 + 18;
  expect(endGameInfo[0]).toMatchObject({ winAmount: 18, userBalance, sufficientBalance: true, ...offer });
  // Players don't see each other's balances.
  expect(endGameInfo[1]).toMatchObject({ winAmount: 0, userBalance: 0 });
  // A new socket gets the result inside its first snapshot, since the `GameResult` frame was sent
  // before it connected.
  const late = await new TableClient(second.socketPath).next(SERVER_MSG_TYPE.GameState);
  expect(late.endGameInfo).toBe('{"reason":"All others have left"}');
  expect(late.gameResult?.endGameInfo[0]).toMatchObject({ playerId: users[0], resultType: BATTLE_RESULT_TYPE.WIN });

  // The other player never arrives: the match is cancelled and the fees are refunded.
  const cancelled = openTable({ ...options, settings: { arrivalMs: 1_000 } });
  const waiting = new TableClient(cancelled.first.socketPath);
  await waiting.next(SERVER_MSG_TYPE.GameState);
  waiting.ready();
  const result = await waiting.next(SERVER_MSG_TYPE.GameResult);
  expect(result.endGameInfo[0]?.resultType).toBe(BATTLE_RESULT_TYPE.CANCELLED);
  // Compared with `after` and not `before`, as the first battle's fees and prize remain booked.
  // The second one must leave no trace in the balances.
  expect(users.map((user) => ledger.balances(user))).toEqual(after);
});

// With two earlier wins, this battle is the third and the dialog appears. With three, it is the
// fourth and the offer comes without a dialog.
test.each([
  [2, true],
  [3, false],
])('a player who has won %i battles before is offered to move the prize in a dialog: %s', async (times, isInDialog) => {
  // The count is part of the mobile number, so each case has its own accounts, and the games added
  // in one don't count in the other.
  const users = [`983333333${times}`, `984444444${times}`].map((mobile) => server.world.accounts.create(mobile).userId);
  const [userId = 0] = users;
  control('addGames', { userId, times, prize: { winnings: 18 } });
  const { first, second } = openTable({ userIds: users, entryFeeRupees: 10, prizesRupees: [18] });
  const [winner, loser] = [new TableClient(first.socketPath), new TableClient(second.socketPath)];
  for (const client of [winner, loser]) await client.next(SERVER_MSG_TYPE.GameState);
  for (const client of [winner, loser]) client.ready();
  await winner.next(SERVER_MSG_TYPE.TurnInfo);
  loser.send(CLIENT_MSG_TYPE.ForfeitGame, {});
  const { endGameInfo, showReInvestModal } = await winner.next(SERVER_MSG_TYPE.GameResult);
  expect([endGameInfo[0]?.showReinvest, showReInvestModal]).toEqual([true, isInDialog]);
});

// `arriving` and `leaving` contain indices of players, in the order of these events. `gains` are in rupees.
test.each<[string, arriving: number[], leaving: number[], gains: number[]]>([
  [
    'a player who leaves because the other never arrives gets the fee back, and so does the absent one',
    [0],
    [0],
    [0, 0],
  ],
  ['both fees are refunded if the absent player leaves as well', [0], [0, 1], [0, 0]],
  ['both fees are refunded if both leave before either has arrived', [], [1, 0], [0, 0]],
  ['both fees are refunded if only the absent player leaves', [0], [1], [0, 0]],
  ['once both players are there, the one who leaves first loses', [0, 1], [0, 1], [-10, 8]],
])('%s', async (_, arriving, leaving, gains) => {
  const { accounts, ledger, tables } = server.world;
  const userIds = ['9811111113', '9811111114'].map((mobile) => accounts.create(mobile).userId);
  // Adds up all kinds of balance, so a refund counts no matter which kind it goes to. Converted
  // from paise to rupees, like `gains`: with both players there, the winner has 18 - 10 = 8 more
  // and the other 10 less.
  const total = (userId: number) => Object.values(ledger.balances(userId)).reduce((sum, paise) => sum + paise, 0) / 100;
  const before = userIds.map(total);
  // Keeps the match in its countdown even if both players are ready, so nobody's turn starts while
  // they leave.
  const settings = { startDelayMs: 60_000 };
  const { battleId, seats, read } = openTable({ userIds, entryFeeRupees: 10, prizesRupees: [18], settings });
  const clients = seats.map(({ socketPath }) => new TableClient(socketPath));
  // All players connect in every case. What `arriving` decides is who reports to be ready, and
  // that is what counts as being there.
  for (const client of clients) await client.next(SERVER_MSG_TYPE.GameState);
  for (const index of arriving) clients[index]?.ready();
  // Once a ping is answered, the message before it has been handled.
  for (const index of arriving) clients[index]?.send(CLIENT_MSG_TYPE.PingRequest, { currentEpochTime: 5 });
  for (const index of arriving) await clients[index]?.next(SERVER_MSG_TYPE.PingResponse);
  // Called on the match itself, so the players leave in exactly this order, which two sockets
  // could not guarantee.
  for (const index of leaving) tables.find(battleId)?.leave(userIds[index] ?? 0);
  // Being ready changes nothing any more, because the match is over.
  for (const client of clients) client.ready();
  for (const client of clients) {
    // Those who have left get the result too, as their sockets are still open.
    const { endGameInfo } = await client.next(SERVER_MSG_TYPE.GameResult);
    // `gameEndSubType` blames a broken connection: the player's other window would then start another paid search.
    expect(endGameInfo.every(({ gameEndSubType }) => !gameEndSubType)).toBe(true);
  }
  expect(read().stage).toBe('over');
  expect(userIds.map((userId, index) => total(userId) - (before[index] ?? 0))).toEqual(gains);
});

test('chat messages go to the other players, with the sender taken from the connection', async () => {
  const { clients, first } = await startMatchOfTwo();
  // The text claims to come from player 5. The receiver must see the id of the connection's own
  // player instead.
  clients[0].send(CLIENT_MSG_TYPE.ChatSend, { type: 1, msg: `{"fromPlayerId":5}`, toPlayerId: 5 });
  expect(await clients[1].next(SERVER_MSG_TYPE.ChatReceive)).toMatchObject({ fromPlayerId: first.playerId });
  clients[1].send(CLIENT_MSG_TYPE.PingRequest, { currentEpochTime: 5 });
  await clients[1].next(SERVER_MSG_TYPE.PingResponse, (pong) => pong.requestMessageEpochTime === 5);
  // The sender gets no copy of its own message.
  expect(clients[0].all(SERVER_MSG_TYPE.ChatReceive)).toEqual([]);
});

test('a frame that cannot be answered closes only its own socket', async () => {
  const { clients } = await startMatchOfTwo();
  // Keeps the expected error out of the test output until `mockRestore`.
  const logged = jest.spyOn(console, 'error').mockImplementation();
  // A ping with the time 2^53 + 1, which is too large to be sent back as a number.
  clients[0].sendBytes(Buffer.from('18012209088180808080808010', 'hex'));
  // 1011 is the standard close code for an unexpected error on the server.
  await waitFor(() => clients[0].closeCode === 1011);
  // An answer on the other socket shows that the server and the match still work.
  clients[1].send(CLIENT_MSG_TYPE.PingRequest, { currentEpochTime: 5 });
  await clients[1].next(SERVER_MSG_TYPE.PingResponse);
  logged.mockRestore();
});

/** Adds up the scores the way a player's app does. */
function addScores(scores: Map<number, number>, { type, message }: ServerFrame) {
  if (type === SERVER_MSG_TYPE.GameState) {
    // A snapshot holds totals and replaces what is known, so points missed while disconnected are
    // included and none count twice.
    for (const { playerId, score } of message.playerInfo?.players ?? []) scores.set(playerId, score);
  } else if (type === SERVER_MSG_TYPE.scoreInfo) {
    // This message holds a difference: a score of 12 followed by 3 gives 15, and a captured pawn
    // brings a negative number.
    scores.set(message.playerId, (scores.get(message.playerId) ?? 0) + message.score);
  }
}

/** If it is this player's turn, rolls the die or tries to move every pawn, of which the server accepts one at most. */
function takeTurn(client: TableClient, playerId: number, { turn, stage, pawns }: ControlResults['readMatch']) {
  if (stage !== 'running' || turn.playerId !== playerId) return;
  if (turn.phase === 'roll') client.roll(turn.id);
  // `pawns` includes those of the opponents, whose picks are refused. Trying all of them avoids
  // working out the legal moves here.
  if (turn.phase === 'pick') for (const id of Object.keys(pawns)) client.pick(turn.id, id);
}

/** Plays a short match to its end, with one reconnection. Returns the scores that the player's app would show. */
async function playWithLostConnection(players: 2 | 3 | 4, mobile: string) {
  const settings = { matchMs: 600, turnMs: 300, extraTimeMs: 50 };
  const { userId } = server.world.accounts.create(mobile);
  // Only one seat has a user. Bots take the others after the short `fillSeatsMs`.
  const { first, read } = openTable({ players, userIds: [userId], settings });
  // Shared by both connections, as the app keeps its scores when it reconnects.
  const scores = new Map<number, number>();
  const connect = () => {
    const client = new TableClient(first.socketPath);
    // Set before any frame can arrive, because socket events come only after the current code has
    // finished.
    client.onFrame = (frame) => {
      addScores(scores, frame);
      // Otherwise the current state is read from the server, so that the request names the present
      // turn even if the frame is older.
      if (frame.type === SERVER_MSG_TYPE.GameState && frame.message.gameState === 0) client.ready();
      else takeTurn(client, first.playerId, read());
    };
    return client;
  };
  const firstConnection = connect();
  await firstConnection.next(SERVER_MSG_TYPE.TurnInfo);
  firstConnection.close();
  const client = connect();
  // The result arrives at the end of the match, or in the snapshot if the player reconnects after it.
  const isOver = () => client.all(SERVER_MSG_TYPE.GameState).some(({ gameResult }) => gameResult);
  // `isOver` returns `false` while there is no result, which makes `waitFor` try again.
  await waitFor(() => client.all(SERVER_MSG_TYPE.GameResult)[0] ?? isOver());
  return { scores, ...read() };
}

test('whole matches with bots and lost connections end with one result that matches all reported points', async () => {
  // Five matches for each number of players, 15 in all, played at the same time.
  const tables = Array.from({ length: 5 }, () => [2, 3, 4] as const).flat();
  const matches = await Promise.all(
    tables.map((players, index) => playWithLostConnection(players, `98333333${index + 10}`)),
  );
  // `placings` is missing from the report of a match that is not over. The empty default then
  // makes the comparison below fail.
  for (const { scores, log, placings = [], players } of matches) {
    // Maps are compared without regard to order. Every player's total, bots included, must equal
    // the sum of what was sent over the two connections.
    expect(new Map(placings.map(({ playerId, score }) => [playerId, score]))).toEqual(scores);
    expect(placings[0]?.position).toBe(1);
    for (const { playerId } of players) {
      const moves = log.filter((entry) => entry.playerId === playerId && entry.what === 'pick');
      // Several picks are sent in each turn, but a turn id may appear only once among the accepted
      // ones. Refused picks are logged as "refused" and don't count here.
      expect(new Set(moves.map(({ turnId }) => turnId)).size).toBe(moves.length);
    }
  }
});
