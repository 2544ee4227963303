import { HOME_COLOUR, PLAYER_STATE } from '@/protocol/tableValues';
import { GLOBAL_ACTIONS } from '@/src/core/globalActions';
import type { GameTableState } from './GameTableState';
import { GAME_TABLE_ACTIONS as ACTION, gameTableReducer, initialGameTable } from './gameTableSlice';

const pawn = (positionId: number) => ({
  owner: 7,
  oldPositionId: positionId,
  positionId,
  timeElapsed: 0,
  servVars: { canSelect: 'true', score: '5' },
});

const player = {
  playerId: 7,
  picture: '',
  name: 'Ann',
  score: 12,
  isMaster: false,
  syncVars: {},
  playerState: PLAYER_STATE.PLAYER_READY,
};

const table: GameTableState = {
  ...initialGameTable,
  homeColor: HOME_COLOUR.GREEN,
  pawns: { g1: pawn(1), g2: pawn(1) },
  pawnsList: ['g1', 'g2'],
  players: { 7: { ...player, servVars: { color: 'greenPiece', dieRoll: '3' } } },
  gameTimer: { totalDuration: 1000 },
  gameState: { gameState: 20, servVars: { isDiceRevealed: 'true' } },
};

test('pawn and match variables are merged, player variables are replaced', () => {
  const pawns = gameTableReducer(
    table,
    ACTION.GAME_OBJECT_SERV_VARS_UPDATE({ pawns: { g2: { servVars: { canSelect: 'false' } } } }),
  );
  expect(pawns.pawns.g2?.servVars).toEqual({ canSelect: 'false', score: '5' });
  expect(pawns.pawns.g1).toBe(table.pawns.g1);

  const match = gameTableReducer(
    table,
    ACTION.GAME_STATE_SERV_VARS_UPDATE({
      gameState: { servVars: { isTurnProcessed: 'true' } },
      gameTimer: { timeElapsed: 400 },
    }),
  );
  expect(match.gameState).toEqual({ gameState: 20, servVars: { isDiceRevealed: 'true', isTurnProcessed: 'true' } });
  expect(match.gameTimer).toEqual({ totalDuration: 1000, timeElapsed: 400, timeLeftToEnd: 600 });

  const players = gameTableReducer(
    table,
    ACTION.PLAYER_SERV_VAR_UPDATE({ players: { 7: { servVars: { color: 'greenPiece' } } } }),
  );
  expect(players.players[7]).toEqual({ ...player, servVars: { color: 'greenPiece' } });
});

test("the points of a score message are added to the player's score, also when they are negative", () => {
  const scoreInfo = { playerId: 7, score: -5, scoreMessage: '{}', targetScore: 0, targetPrize: 0 };
  expect(gameTableReducer(table, ACTION.SCORE_INFO({ scoreInfo })).players[7]?.score).toBe(12 - 5);
});

test("a move keeps the pawn's previous position", () => {
  const moved = gameTableReducer(
    table,
    ACTION.FORCED_POSITION_UPDATE({ pawns: { g1: { owner: 7, positionId: 4, isKilled: false } } }),
  );
  expect(moved.pawns.g1).toMatchObject({ oldPositionId: 1, positionId: 4, isKilled: false });
});

const turn = { turnTime: 0, ownedGameObjects: [], message: '', totalTurnTime: 0, extraTime: 0, serverTS: 0 };

test('a new turn starts with an unrolled die, even if the server resets the previous roll only later', () => {
  const endedTurn = { isDiceRevealed: 'true', isTurnProcessed: 'true' };
  const varsAfterTurn = (previousTurnId: number | undefined, turnId: number) =>
    gameTableReducer(
      { ...table, gameState: { servVars: endedTurn }, turnInfo: { turnId: previousTurnId } },
      ACTION.TURN_INFO({ turnInfo: { ...turn, playerId: 7, turnId } }),
    ).gameState.servVars;
  expect(varsAfterTurn(4, 4)).toEqual(endedTurn);
  expect(varsAfterTurn(4, 5)).toEqual({ isDiceRevealed: 'false', isTurnProcessed: 'false' });
  // After a snapshot without a turn, the next message may name the turn that is already running.
  expect(varsAfterTurn(undefined, 5)).toEqual(endedTurn);
});

test('the previous turn is kept until a snapshot resets everything', () => {
  const first = gameTableReducer(table, ACTION.TURN_INFO({ turnInfo: { ...turn, playerId: 7, turnId: 1 } }));
  const second = gameTableReducer(first, ACTION.TURN_INFO({ turnInfo: { ...turn, playerId: 8, turnId: 2 } }));
  expect(second.prevTurnInfo?.turnId).toBe(1);
  const withPointsShown = gameTableReducer(second, ACTION.UPDATE_SHOW_PAWN_POINTS(true));
  expect(gameTableReducer(withPointsShown, ACTION.GAME_STATE(table))).toEqual(table);
});

test('a pawn that leaves the board keeps its data', () => {
  const left = gameTableReducer(table, ACTION.DESTROY_GAME_OBJECT({ pawnsList: ['g1'] }));
  expect(left.pawnsList).toEqual(['g2']);
  expect(left.pawns).toBe(table.pawns);
});

test('an unknown pawn or player throws, but an unknown player who leaves is ignored', () => {
  expect(() =>
    gameTableReducer(
      table,
      ACTION.FORCED_POSITION_UPDATE({ pawns: { r1: { owner: 1, positionId: 2, isKilled: false } } }),
    ),
  ).toThrow('r1');
  expect(() => gameTableReducer(table, ACTION.PLAYER_SERV_VAR_UPDATE({ players: { 9: { servVars: {} } } }))).toThrow(
    '9',
  );
  expect(gameTableReducer(table, ACTION.PLAYER_GAME_ENDED({ playerId: 9, playerState: PLAYER_STATE.FORFEIT }))).toBe(
    table,
  );
});

test.each([ACTION.CLEAR_STORE, GLOBAL_ACTIONS.CLEAR_APP])('$type resets the table', (clear) => {
  expect(gameTableReducer(table, clear())).toBe(initialGameTable);
});
