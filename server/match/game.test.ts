/*
 * Checks the rules of a match by playing short scenes with chosen dice and explicit times in
 * milliseconds, so no real timer is involved. Most scenes start from a running game whose pawns
 * are placed by step count, then pass the result of one rule function to the next. Since those
 * functions return new games, one state can serve as the start of several branches or be compared
 * with what follows it. Finished games also go through the rankings and the result shown to a
 * player. The last test plays whole matches between bots with repeatable random numbers and checks
 * totals instead of single moves.
 */
import { TOURNAMENT_GAME_END_REASON } from '@/protocol/lobbyValues';
import { BATTLE_RESULT_TYPE } from '@/protocol/tableValues';
import { COLOURS, positionOf } from './board';
import { choosePawn } from './bot';
import {
  clockLeft,
  countPawnsInCentre,
  createGame,
  type Game,
  isPlaying,
  leave,
  movablePawns,
  move,
  nextTurn,
  pawnsOf,
  playerOf,
  playersWithFinalTurn,
  roll,
  scoreOf,
  startGame,
  timeOut,
  turnDeadline,
} from './game';
import { rankBattle, rankTournamentMatch } from './ranking';
import { gameResult } from './tableView';

const LENGTHS = { turnMs: 15_000, extraTimeMs: 30_000, matchMs: 240_000 };
/**
 * These ids must match `ALL_SEATS`, which numbers the colours from 1 in the order of `COLOURS`.
 */
const [GREEN, YELLOW, BLUE, RED] = [1, 2, 3, 4] as const;
const ALL_SEATS = COLOURS.map((colour, index) => ({ id: index + 1, colour }));
const GREEN_AND_BLUE = ALL_SEATS.filter(({ id }) => id === GREEN || id === BLUE);

/** Returns a game in which it is green's turn and these pawns (such as `g1`) have moved this many steps. */
function gameWith(steps: Record<string, number> = {}, seats = ALL_SEATS): Game {
  // The clock and turn 1 both start at 0, so green's regular time ends at 15,000 and the match
  // clock at 240,000.
  const game = startGame(createGame(seats, LENGTHS), 0);
  // Pawns that are not named stay on their start cells. Only steps are set, so a pawn placed at 56
  // brings no centre points.
  return { ...game, pawns: game.pawns.map((pawn) => ({ ...pawn, steps: steps[pawn.id] ?? 0 })) };
}

/**
 * Works without a move because `nextTurn` doesn't look at the phase. A one earns no extra turn, so
 * the turn passes to the next player.
 */
const skipTurn = (game: Game, now: number) => nextTurn(roll(game, 1, now), now);

test('each colour moves along 51 cells of the ring, its own home stretch and into its own centre cell', () => {
  // The start cell, the last cell of the ring, the first and the last of the home stretch, and the centre.
  const positions = COLOURS.map((colour) => [0, 50, 51, 55, 56].map((steps) => positionOf(colour, steps)));
  // Yellow's row, for example: its start is cell 14, and 50 steps later it is on (13 + 50) % 52 +
  // 1 = 12, two cells before its start, where it turns off to 58.
  expect(positions).toEqual([
    [1, 51, 53, 57, 73],
    [14, 12, 58, 62, 74],
    [27, 25, 63, 67, 75],
    [40, 38, 68, 72, 76],
  ]);
});

// The centre needs an exact roll. In the second row a 3 takes g2 from 53 to 56, but g1 would come
// to 57, and g3 is there already.
test.each([
  ['every pawn from the start', {}, 3, ['g1', 'g2', 'g3', 'g4']],
  ['only pawns that do not overshoot the centre', { g1: 54, g2: 53, g3: 56, g4: 51 }, 3, ['g2', 'g4']],
  ['no pawn if all would overshoot the centre', { g1: 56, g2: 56, g3: 55, g4: 52 }, 5, []],
])('a player may move %s', (_, steps, die, movable) => {
  const game = roll(gameWith(steps), die, 0);
  expect(movablePawns(game)).toEqual(movable);
  expect(game.turn.phase).toBe(movable.length ? 'pick' : 'stuck');
});

// Position 5 is four steps from green's start. Yellow reaches it after 43 steps, blue after 30, red after 17. The last
// row is about the star four cells further on.
test.each([
  ['one pawn on an open cell', { y1: 43 }, 4, ['y1'], 20],
  ['two pawns of one colour protect each other', { y1: 43, y2: 43 }, 4, [], 0],
  ['two pawns of different colours protect each other', { y1: 43, r1: 17 }, 4, [], 0],
  ['a pair protects a single pawn on its cell', { b1: 30, b2: 30, r1: 17 }, 4, [], 0],
  ['no pawn on a star cell', { y1: 47, g1: 4 }, 4, [], 0],
])('captures: %s', (_, steps, die, captured, extraPoints) => {
  const before = roll(gameWith(steps), die, 0);
  const { game, move: finishedMove } = move(before, 'g1', 0);
  expect(finishedMove.captured.map(({ pawnId }) => pawnId)).toEqual(captured);
  expect(finishedMove.extraPoints).toBe(extraPoints);
  // Holds for the rows without a capture too: the mover gains the steps of the die, plus 20 if a
  // pawn was taken.
  expect(scoreOf(game, GREEN) - scoreOf(before, GREEN)).toBe(die + extraPoints);
  // The victim loses the steps that its pawn had walked, 43 in the first row, and not the 20
  // points that the capturer gains.
  for (const { playerId, points } of finishedMove.captured) {
    expect(scoreOf(before, playerId) - scoreOf(game, playerId)).toBe(points);
  }
  // The die is a 4 in all rows, so an extra turn can only come from the capture.
  expect(game.turn.earnsExtraTurn).toBe(extraPoints > 0);
});

test('a pawn that reaches the centre earns 50 points and another turn', () => {
  // From 53 a 3 leads exactly to 56. The pawn's steps count as points beside the bonus, which
  // makes 106.
  const { game } = move(roll(gameWith({ g1: 53 }), 3, 0), 'g1', 0);
  expect(scoreOf(game, GREEN)).toBe(56 + 50);
  expect(nextTurn(game, 0)?.turn).toMatchObject({ id: 2, playerId: GREEN });
});

test('a six earns another turn, the third in a row moves nothing and ends the turn', () => {
  let game = gameWith();
  for (const id of [1, 2]) {
    expect(game.turn).toMatchObject({ id, playerId: GREEN });
    // The count of sixes must survive `nextTurn`, which keeps it when the next turn is an extra
    // one. Without that, a third six would never be noticed.
    game = nextTurn(move(roll(game, 6, 0), 'g1', 0).game, 0) as Game;
  }
  game = roll(game, 6, 0);
  expect(game.turn.phase).toBe('stuck');
  // Two moves of six steps; the third six adds nothing although g1 could still walk.
  expect(scoreOf(game, GREEN)).toBe(12);
  expect(nextTurn(game, 0)?.turn.playerId).toBe(YELLOW);
  // Extra turns are not counted. Otherwise the others would be owed more turns at the end of the
  // match.
  expect(playerOf(game, GREEN).turns).toBe(1);
});

// 15 seconds for the turn, then up to 30 seconds of extra time. The match lasts 240 seconds.
test('extra time starts after the turn time, stops the match clock, and is limited for the whole match', () => {
  let game = timeOut(gameWith(), 15_000);
  // The whole 30 seconds are still left, counted from the timeout at 15,000.
  expect(turnDeadline(game)).toBe(45_000);
  // Ten seconds later the clock still shows what was left when the extra time began: 240,000 -
  // 15,000.
  expect(clockLeft(game, 25_000)).toBe(225_000);
  // The roll at 24,000 allows a move, so extra time runs on until the move at 25,000. That uses 10
  // of the 30 seconds, and the clock runs again from there.
  game = move(roll(game, 3, 24_000), 'g1', 25_000).game;
  expect(clockLeft(game, 26_000)).toBe(224_000);
  expect(playerOf(game, GREEN)).toMatchObject({ extraTimeMs: 20_000, missedMoves: 0 });
  // Extra time also ends when the roll allows no move, or when the player leaves.
  const paused = timeOut(gameWith({ g1: 56, g2: 56, g3: 55, g4: 52 }), 15_000);
  // No pawn can use the 5, so that roll ends the turn time by itself. Both branches start from the
  // same paused game.
  for (const ended of [roll(paused, 5, 25_000), leave(paused, GREEN, 25_000)])
    expect(clockLeft(ended, 26_000)).toBe(224_000);
});

test('without extra time a move is missed; after three the player is out and the last one left wins', () => {
  let game = gameWith({ g1: 30 }, GREEN_AND_BLUE);
  // The first timeout only starts green's extra time, which the second one ends.
  game = timeOut(timeOut(game, 15_000), 45_000);
  for (const missed of [1, 2, 3]) {
    expect(playerOf(game, GREEN)).toMatchObject({ missedMoves: missed, state: missed === 3 ? 'out' : 'playing' });
    if (missed === 3) break;
    const turnOfBlue = nextTurn(game, 50_000) as Game;
    const turnOfGreen = skipTurn(turnOfBlue, 50_000) as Game;
    // Green's extra time was used up in the first turn, so from now on a single timeout costs a
    // move: 50,000 + 15,000 = 65,000.
    game = timeOut(turnOfGreen, 65_000);
  }
  expect(nextTurn(game, 65_000)).toBeUndefined();
  // Green has 30 points and blue none, yet blue comes first: a player who is out ranks behind one
  // who stayed.
  expect(rankBattle(game, [1_000]).map(({ playerId, prize }) => [playerId, prize])).toEqual([
    [BLUE, 1_000],
    [GREEN, 0],
  ]);
});

test('when the clock runs out, all players get as many turns as the first', () => {
  const clockEnd = LENGTHS.matchMs;
  // Green has had its turn and yellow is in its first, so blue and red are one turn behind when
  // the clock ends.
  let game = skipTurn(gameWith(), 0) as Game;
  expect(playersWithFinalTurn(game, clockEnd - 1)).toEqual([]);
  expect(playersWithFinalTurn(game, clockEnd)).toEqual([YELLOW, BLUE, RED]);
  // Blue leaves out of turn, which doesn't disturb yellow's turn. `nextTurn` then passes over blue
  // and goes to red, who is still owed a turn.
  game = skipTurn(leave(game, BLUE, clockEnd), clockEnd) as Game;
  expect(game.turn.playerId).toBe(RED);
  expect(playersWithFinalTurn(game, clockEnd)).toEqual([RED]);
  // Green would be next but has had as many turns as red, so the match is over.
  expect(skipTurn(game, clockEnd)).toBeUndefined();
});

test('a player who leaves during their turn passes it on, and their pawns can no longer be captured', () => {
  // The six would have earned another turn. Leaving cancels that, else the turn would come back to
  // a player who is gone.
  const game = leave(roll(gameWith({ g1: 4 }), 6, 0), GREEN, 0);
  const next = nextTurn(game, 0) as Game;
  expect(next.turn.playerId).toBe(YELLOW);
  // Yellow moves four steps, to the cell on which green's pawn was.
  const yellowIsClose = { ...next, pawns: gameWith({ g1: 4, y1: 39 }).pawns };
  // Yellow comes from 39 to 43 steps, which is cell 5, where g1 stands after four. Pawns of
  // players who left are not looked at when captures are worked out.
  const { move: finishedMove } = move(roll(yellowIsClose, 4, 0), 'y1', 0);
  expect(finishedMove.captured).toEqual([]);
});

test.each([
  ['the highest score', { g1: 30, b1: 20 }, {}, [GREEN, BLUE], [900, 0]],
  [
    'both players with equal scores, even if only one has a pawn in the centre, and they share the prize',
    { g1: 20, b1: 56 },
    { [GREEN]: { extraPoints: 36 } },
    [GREEN, BLUE],
    [450, 450],
  ],
])('wins: %s', (_, steps, players, order, prizes) => {
  // In the second row green has 20 steps and 36 extra points, blue 56 steps: 56 each, so the 900
  // is halved.
  const game = gameWith(steps, GREEN_AND_BLUE);
  const changes = players as Record<number, object>;
  const placings = rankBattle(
    { ...game, players: game.players.map((player) => ({ ...player, ...changes[player.id] })) },
    [900],
  );
  expect(placings.map(({ playerId }) => playerId)).toEqual(order);
  expect(placings.map(({ prize }) => prize)).toEqual(prizes);
  // Equal players share position 1. A second prize above zero marks the row with the tie.
  expect(placings[1]?.position).toBe(prizes[1] ? 1 : 2);
});

test('players with equal scores share the prizes of all their places', () => {
  // Green takes the first prize. The other three have no points and share places two to four: (500
  // + 100 + 0) / 3 = 200.
  expect(rankBattle(gameWith({ g1: 10 }), [900, 500, 100]).map(({ prize }) => prize)).toEqual([900, 200, 200, 200]);
});

test('each place of a tournament has its prize, even for players who left or have no lives left', () => {
  // Blue (30) and yellow (20) have more points than green (10) and red (0), so the order below
  // can't come from the score alone.
  const game = leave(gameWith({ g1: 10, b1: 30, y1: 20 }), BLUE, 0);
  const players = game.players.map((player) => (player.id === YELLOW ? { ...player, state: 'out' as const } : player));
  const random = () => 0;
  const { placings } = rankTournamentMatch({ ...game, players }, [900, 500, 100], random);
  expect(placings.map(({ playerId, prize }) => [playerId, prize])).toEqual([
    [GREEN, 900],
    [RED, 500],
    [BLUE, 100],
    [YELLOW, 0],
  ]);
  // Lists the result of every placing as this player gets to see it, in the order of the placings.
  const resultTypesFor = (playerId: number) => {
    const outcome = { reason: '', isCancelled: false, placings, missing: [], qualified: [GREEN] };
    return gameResult(outcome, playerId).endGameInfo?.map(({ resultType }) => resultType);
  };
  const { WIN, LOST, FORFEIT, AUTO_FORFEIT } = BATTLE_RESULT_TYPE;
  expect(resultTypesFor(GREEN)).toEqual([WIN, LOST, FORFEIT, AUTO_FORFEIT]);
  // Only the others see that a player has left.
  expect(resultTypesFor(BLUE)).toEqual([WIN, LOST, LOST, AUTO_FORFEIT]);
  // In a battle, only players who stay to the end win a prize.
  const inBattle = rankBattle({ ...game, players }, [900, 500, 100]);
  // The third prize, which blue won in the tournament, goes to nobody here.
  expect(inBattle.map(({ playerId, prize }) => [playerId, prize])).toEqual([
    [GREEN, 900],
    [RED, 500],
    [BLUE, 0],
    [YELLOW, 0],
  ]);
});

test('if all else is equal in a tournament, the player who has used less time for their turns wins', () => {
  // Green moves after seven seconds. Blue's turn begins a second later, and blue moves after two.
  const turnOfBlue = nextTurn(move(roll(gameWith({}, GREEN_AND_BLUE), 3, 5_000), 'g1', 7_000).game, 8_000) as Game;
  // Both have 3 points, so the score decides nothing. Time runs from the start of a turn to the
  // move: 7,000 for green, 10,000 - 8,000 = 2,000 for blue.
  const { game } = move(roll(turnOfBlue, 3, 9_000), 'b1', 10_000);
  const { placings, decidedBy } = rankTournamentMatch(game, [], () => 0);
  expect([placings[0]?.playerId, decidedBy]).toEqual([BLUE, TOURNAMENT_GAME_END_REASON.TIE_TURNTIME]);
});

/**
 * Returns numbers from 0 up to but not including 1. The same seed gives the same series, so a
 * failing match can be repeated. `>>> 0` keeps the state a non-negative 32-bit integer.
 */
function seededRandom(seed: number) {
  let state = seed;
  return () => {
    state = (Math.imul(state, 1_664_525) + 1_013_904_223) >>> 0;
    return state / 2 ** 32;
  };
}

test('bots always finish a match, and every point can be accounted for', () => {
  for (let seed = 1; seed <= 100; seed += 1) {
    const random = seededRandom(seed);
    // Seeds 1, 2 and 3 give three, four and two players, and so on in turn.
    const seats = ALL_SEATS.slice(0, 2 + (seed % 3));
    let game: Game | undefined = startGame(createGame(seats, LENGTHS), 0);
    // `game` becomes undefined when the match ends, so the final state is kept here for the checks
    // after the loop.
    let last = game;
    const expectedScores = new Map(seats.map(({ id }) => [id, 0]));
    // One pass is one turn, played in a single instant; the next begins four seconds later.
    for (let now = 0; game; now += 4_000) {
      last = game;
      // Now and then a player misses a turn, including the extra time.
      if (random() < 0.02) last = timeOut(timeOut(game, now), now);
      else last = roll(game, 1 + Math.floor(random() * 6), now);
      if (last.turn.phase === 'pick') {
        const made = move(last, choosePawn(last, random), now);
        // This tally uses only what the moves report and never reads `scoreOf`, so the two can be
        // compared at the end.
        expectedScores.set(
          made.move.playerId,
          (expectedScores.get(made.move.playerId) ?? 0) + made.move.steps + made.move.extraPoints,
        );
        for (const victim of made.move.captured) {
          expectedScores.set(victim.playerId, (expectedScores.get(victim.playerId) ?? 0) - victim.points);
        }
        last = made.game;
      }
      game = nextTurn(last, now);
      // A match of four minutes that is still running after ten would never end.
      expect(now).toBeLessThan(600_000);
    }
    for (const [id, sum] of expectedScores) expect(scoreOf(last, id)).toBe(sum);
    const stayed = last.players.filter(({ id }) => isPlaying(last, id));
    // A match decided this way stops at once, even in the middle of a round, so the numbers of
    // turns may differ.
    const wasDecidedEarly = stayed.length === 1 || stayed.some(({ id }) => countPawnsInCentre(last, id) === 4);
    // A set of size 1 means that all who stayed had equally many turns, as the end by the clock
    // demands.
    if (!wasDecidedEarly) expect(new Set(stayed.map(({ turns }) => turns)).size).toBe(1);
    // Winners who share the prize lose less than a paisa each, by rounding.
    const prizes = rankBattle(last, [10_000]).map(({ prize }) => prize);
    expect(prizes.reduce((sum, prize) => sum + prize)).toBeGreaterThan(10_000 - seats.length);
    expect(pawnsOf(last, GREEN)).toHaveLength(4);
  }
});
