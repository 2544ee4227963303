import { PLAYER_STATE } from '@/protocol/tableValues';
import type { GameTableState, Player } from '../../engine/GameTableState';
import { initialGameTable } from '../../engine/gameTableSlice';
import { departureOf, finalMovers, livesLeft, moverText } from './seating';

/** Lists contain the ids of players. */
interface Match {
  /** The order of play. */
  seating?: string;
  finalTurns?: string;
  left?: number[];
  missMoves?: string;
}

function matchOf({ seating = '1,2,3,4', finalTurns = '', left = [], missMoves = '0' }: Match): GameTableState {
  const playerOf = (playerId: number): Player => ({
    ...({} as Player),
    playerId,
    playerState: left.includes(playerId) ? PLAYER_STATE.FORFEIT : PLAYER_STATE.PLAYER_READY,
    servVars: { missMoves },
  });
  return {
    ...initialGameTable,
    turnInfo: { turnId: 1 },
    players: Object.fromEntries(seating.split(',').map((id) => [id, playerOf(Number(id))])),
    gameState: { servVars: { playerSeating: seating, playersListFinalTurn: finalTurns } },
  };
}

test('when a player leaves, the others move up in the order of play', () => {
  const movers = (left: number[]) => [1, 2, 3, 4].map((id) => moverText(matchOf({ seating: '2,3,4,1', left }), id));
  expect(movers([])).toEqual(['4th Mover', '1st Mover', '2nd Mover', '3rd Mover']);
  expect(movers([3])).toEqual(['3rd Mover', '1st Mover', '', '2nd Mover']);
});

test.each([
  [{ finalTurns: '2,4' }, '2nd, & 4th movers'],
  [{ finalTurns: '4,1,2' }, '1st, 2nd, & 4th movers'],
  [{ finalTurns: '2' }, '2nd mover'],
  [{ finalTurns: '1,2,3,4' }, 'all movers'],
  [{ finalTurns: '1,2,4', left: [3] }, '1st, 2nd, & 3rd movers'],
  [{ finalTurns: '3', left: [3] }, ''],
])('with %j, the players who have a final turn are called "%s"', (match, text) =>
  expect(finalMovers(matchOf(match))).toBe(text),
);

test.each([
  [{ missMoves: '1' }, 2, undefined],
  [{ missMoves: '3' }, 0, 'no lives'],
  [{ missMoves: '1', left: [1] }, 0, 'left'],
])('with %j, player 1 has %i lives and the reason for being out is %j', (match, lives, departure) => {
  expect([livesLeft(matchOf(match), 1), departureOf(matchOf(match), 1)]).toEqual([lives, departure]);
});
