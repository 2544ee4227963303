import { vibrate } from '@/device/vibration';
import { TorvexPlatform } from '@/platform';
import { SERVER_MSG_TYPE } from '@/protocol/tableMessages';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import { ChatController } from '../ChatController';
import { gameTableGetterSetters } from '../gameTableGetterSetters';
import { GAME_TABLE_ACTIONS } from '../gameTableSlice';
import { onPawnLanded } from '../pendingCaptures';
import { SoundController } from '../SoundController';
import { tipsQueue } from '../tipsQueue';
import { processGameTableMessages } from './processGameTableMessages';
import { replay, saveGameState, saveGameTip, saveScoreInfo, saveTurnInfo } from './replayMessages';

jest.mock('@/device/vibration');
jest.mock('@/src/core/analytics/mixpanelEvent');

const table = () => store.getState().gameTable;
const cell = (position: number) => gameTableGetterSetters.CellToPawnMap[position];

/** Waits until the queued messages have been handled. */
const settled = () => jest.advanceTimersByTimeAsync(0);

/** The server moves a pawn. */
const move = (id: string, pathIndex: number, message = '') =>
  replay(SERVER_MSG_TYPE.ForcedPositionUpdate, {
    gameObjects: [{ id, message, props: { pathIndex: String(pathIndex) } }],
  });

const capture = (id: string, startPosition: number) => move(id, startPosition, 'isKilled');

// In the sample snapshot, the match has run for 84,017 ms, and the user is player 4 (blue). Pawn g2 is on position 4,
// r2 on 42, g1 and g4 on their start, 1.
beforeEach(async () => {
  jest.useFakeTimers();
  saveGameState();
  await settled();
  jest.mocked(mixpanelEvent).mockClear();
});

test('a snapshot seats the players around the board and puts every pawn on its cell', () => {
  expect(table()).toMatchObject({
    userInfo: { playerId: 4 },
    homeColor: 3,
    quadPlayerMap: { 1: 4, 2: 1, 3: 2, 4: 3 },
    playerQuadMap: { 4: 1, 1: 2, 2: 3, 3: 4 },
    gameState: { gameState: 20 },
    gameTimer: { startTime: Date.now() - 84_017, startDelay: 0 },
    tournamentInfo: {},
    gameResult: {},
  });
  expect(table().pawns.g2).toMatchObject({ positionId: 4, oldPositionId: 4, owner: 2 });
  expect(cell(1)).toEqual(['g1', 'g4']);
  expect(table().pawnsList).toHaveLength(16);
});

test('two players sit opposite each other', async () => {
  const players = [
    { playerId: 5, servVars: { color: 'greenPiece' } },
    { playerId: 6, servVars: { color: 'bluePiece' } },
  ];
  // In a battle, some servers send an empty tournament record.
  replay(SERVER_MSG_TYPE.GameState, { playerInfo: { playerId: 5, players }, tournamentInfo: {} });
  await settled();
  expect(table().tournamentInfo).toEqual({});
  expect(table().quadPlayerMap).toEqual({ 1: 5, 2: undefined, 3: 6, 4: undefined });
  expect(table().playerQuadMap).toEqual({ 5: 1, 6: 3 });
});

test('a snapshot is applied in a single change, and an invalid one changes nothing', async () => {
  const before = table();
  const onChange = jest.fn();
  const unsubscribe = store.subscribe(onChange);
  const snapshotWithoutPlayers = { gameState: 20 };
  replay(SERVER_MSG_TYPE.GameState, snapshotWithoutPlayers);
  await settled();
  expect(table()).toBe(before);
  expect(onChange).not.toHaveBeenCalled();
  expect(mixpanelEvent).toHaveBeenCalledWith(
    'REAL_ENGINE_ERROR_DEV',
    expect.objectContaining({ messageType: SERVER_MSG_TYPE.GameState }),
  );
  saveGameState();
  await settled();
  expect(onChange).toHaveBeenCalledTimes(1);
  unsubscribe();
});

test.each([
  [4, 'true', 'false', true],
  [4, 'true', 'true', false],
  [4, 'false', 'false', false],
  [2, 'true', 'false', false],
])(
  'after a reconnection in the turn of player %i (die revealed: %s, turn processed: %s) a pawn can be picked: %p',
  async (playerId, isDiceRevealed, isTurnProcessed, mayPick) => {
    replay(SERVER_MSG_TYPE.GameState, {
      playerInfo: { playerId: 4, players: [{ playerId: 4, servVars: { color: 'redPiece' } }] },
      turnInfo: { playerId },
      servVars: { isDiceRevealed, isTurnProcessed },
    });
    await settled();
    expect(table().diceRolled).toBe(mayPick);
  },
);

test('a failing message is reported with its content, and the next ones are handled', async () => {
  const unknownPlayer = 99;
  const unknownType = 99;
  replay(SERVER_MSG_TYPE.scoreInfo, { playerId: unknownPlayer, score: 1 });
  processGameTableMessages(unknownType, undefined);
  saveScoreInfo();
  await settled();
  expect(mixpanelEvent).toHaveBeenCalledWith(
    'REAL_ENGINE_ERROR_DEV',
    expect.objectContaining({ messageType: SERVER_MSG_TYPE.scoreInfo, messageData: '{"playerId":99,"score":1}' }),
  );
  expect(mixpanelEvent).toHaveBeenCalledWith(
    'REAL_ENGINE_ERROR_DEV',
    expect.objectContaining({ messageType: unknownType }),
  );
  // The sample message adds 6 points to the 21 of the snapshot.
  expect(table().players[2]?.score).toBe(21 + 6);
});

describe('captures', () => {
  const animations = jest.fn();
  beforeAll(() => uiEventBus.on('GAME_ANIMATION', animations));
  beforeEach(() => animations.mockClear());

  test('captured pawns stay until the capturing pawn has landed on them', async () => {
    capture('g2', 1);
    capture('r2', 40);
    move('b1', 4);
    await settled();
    expect(table().pawns).toMatchObject({ b1: { positionId: 4 }, g2: { positionId: 4 }, r2: { positionId: 42 } });
    onPawnLanded('b1');
    expect(table().pawns.g2).toMatchObject({ positionId: 1, isKilled: true });
    expect(cell(4)).toEqual(['b1']);
    expect(cell(1)).toEqual(['g1', 'g4', 'g2']);
    // Position 4 as seen by the blue player.
    expect(animations).toHaveBeenCalledWith({ cellPosition: 30, animationType: 'KILL' });
    expect(table().pawns.r2?.positionId).toBe(42);
    move('b2', 42);
    await settled();
    onPawnLanded('b2');
    expect(table().pawns.r2).toMatchObject({ positionId: 40, isKilled: true });
  });

  test('a capture that is reported after the landing is applied immediately', async () => {
    move('b1', 4);
    await settled();
    onPawnLanded('b1');
    capture('g2', 1);
    await settled();
    expect(table().pawns.g2).toMatchObject({ positionId: 1, isKilled: true });
  });

  test('without a landing, captures are applied after the longest possible walk', async () => {
    capture('g2', 1);
    await jest.advanceTimersByTimeAsync(2000);
    expect(table().pawns.g2?.positionId).toBe(1);
  });

  test("when the player's turn begins, only their own captured pawns leave before a capturing pawn has landed", async () => {
    capture('b1', 27);
    capture('g2', 1);
    replay(SERVER_MSG_TYPE.TurnInfo, { playerId: 2, turnId: 11 });
    await settled();
    expect(table().pawns.b1?.isKilled).toBeUndefined();
    replay(SERVER_MSG_TYPE.TurnInfo, { playerId: 4, turnId: 12 });
    await settled();
    expect(table().pawns.b1).toMatchObject({ positionId: 27, isKilled: true });
    expect(table().pawns.g2?.isKilled).toBeUndefined();
  });

  test('a captured pawn that moves again is sent to its start first', async () => {
    capture('g2', 1);
    move('g2', 3);
    await settled();
    expect(table().pawns.g2).toMatchObject({ oldPositionId: 1, positionId: 3, isKilled: false });
    await jest.advanceTimersByTimeAsync(2000);
    expect(table().pawns.g2?.positionId).toBe(3);
  });

  test.each([
    ['a snapshot', saveGameState],
    ['leaving the table', () => sendAction(GAME_TABLE_ACTIONS.CLEAR_STORE)],
  ])('%s drops waiting captures', async (_, clear) => {
    capture('g2', 1);
    await settled();
    clear();
    await settled();
    expect(gameTableGetterSetters.PawnKilledAnimationQueue).toEqual([]);
    await jest.advanceTimersByTimeAsync(2000);
    expect(animations).not.toHaveBeenCalled();
  });
});

test('tips are queued, and an immediate one replaces those that are waiting', async () => {
  saveGameTip();
  saveGameTip();
  await settled();
  expect(tipsQueue.length).toBe(2);
  expect(table().triggerTipsQueue).toBe(true);
  replay(SERVER_MSG_TYPE.GameTip, { message: 'Now', isImmediate: true });
  await settled();
  expect(tipsQueue.dequeue()?.message).toBe('Now');
  expect(tipsQueue.length).toBe(0);

  // A snapshot drops the waiting tips. Later ones are shown again.
  saveGameTip();
  saveGameState();
  await settled();
  expect(tipsQueue.length).toBe(0);
  saveGameTip();
  await settled();
  expect(table().triggerTipsQueue).toBe(true);
});

const emoji = { id: 'sm_happy', type: 1 };
test.each([
  ['a valid emoji plays', 2, { fromPlayerId: 2, emoji, toPlayerId: null }, true],
  ['an emoji in the name of another player is ignored', 2, { fromPlayerId: 3, emoji }, false],
  ['an emoji of an unknown type is ignored', 2, { fromPlayerId: 2, emoji: { ...emoji, type: 4 } }, false],
  ["an echo of the player's own emoji is ignored", 4, { fromPlayerId: 4, emoji }, false],
  ['text is ignored', 2, 'hello', false],
])('received chat messages: %s', async (_, fromPlayerId, content, isPlayed) => {
  const listener = jest.fn();
  for (const playerId of [1, 2, 3, 4]) ChatController.getInstance().setEmojiEventSubscriber(playerId, listener);
  const msg = typeof content === 'string' ? content : JSON.stringify(content);
  replay(SERVER_MSG_TYPE.ChatReceive, { msg, fromPlayerId });
  await settled();
  expect(listener).toHaveBeenCalledTimes(isPlayed ? 1 : 0);
  for (const playerId of [1, 2, 3, 4]) ChatController.getInstance().removeEmojiEventSubscriber(playerId, listener);
});

test('after a new turn has begun, the player can no longer pick a pawn', async () => {
  sendAction(GAME_TABLE_ACTIONS.UPDATE_DICE_ROLLED, { diceRolled: true });
  saveTurnInfo();
  await settled();
  expect(table()).toMatchObject({ diceRolled: false, turnInfo: { turnId: 2 }, prevTurnInfo: { turnId: 10 } });
});

const turn = { playerId: 4, turnId: 3 };
const announcement = () => replay(SERVER_MSG_TYPE.TurnInfo, turn);
const players = [{ playerId: 4, servVars: { color: 'redPiece' } }];
const reconnection = (endGameInfo = '') =>
  replay(SERVER_MSG_TYPE.GameState, { playerInfo: { playerId: 4, players }, turnInfo: turn, endGameInfo });

test.each([
  ['is announced', 'GameTable', 1, [announcement]],
  ['is announced', 'TournamentTable', 1, [announcement]],
  ['is announced', 'Home', 0, [announcement]],
  ['has begun before a reconnection', 'GameTable', 1, [reconnection]],
  ['is announced before a reconnection and again after it', 'GameTable', 1, [announcement, reconnection, announcement]],
  ['was the last one of a match that is over', 'GameTable', 0, [() => reconnection('{}')]],
])(
  'a turn of the player that %s, on the screen %s, alerts the player %i times',
  async (_, screenName, times, messages) => {
    const container = { isReady: () => true, getCurrentRoute: () => ({ name: screenName }) };
    TorvexPlatform.setNavigationRef({ current: container as never });
    sendAction(GAME_TABLE_ACTIONS.CLEAR_STORE);
    jest.mocked(vibrate).mockClear();
    const playSound = jest.spyOn(SoundController.getInstance(), 'playSound').mockClear();
    for (const send of messages) {
      send();
      // The message is handled first, and starts a timer for the vibration.
      await settled();
      await settled();
    }
    expect(vibrate).toHaveBeenCalledTimes(times);
    expect(playSound).toHaveBeenCalledTimes(times);
  },
);
