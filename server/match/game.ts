// The rules of a match, as pure functions that return the changed game. `Match.ts` runs the timers and calls them.
//
// Each player moves four pawns once around the board and into the centre. Every step is a point, and a captured pawn
// loses its points. The highest score wins.
//
// A turn consists of `roll`, `move` (if any pawn can move) and `nextTurn`. If the player is too slow, `timeOut` first
// starts their extra time, during which the match clock is stopped, and later ends the turn.

import { type Colour, isSafe, positionOf, STEPS_TO_CENTRE } from './board';

// These rules are also explained to players in `server/pages/pages.ts`, `server/lobby/lobbyRoutes.ts` and, as drawings,
// in `art/pages.mjs`. Change them there too.
export const CAPTURE_POINTS = 20;
const CENTRE_POINTS = 50;
/** The app has its own copy of this limit: `MAX_LIVES` in `seating.ts`. */
export const MAX_MISSED_MOVES = 3;
const MAX_SIXES = 3;

interface GameLengths {
  turnMs: number;
  /** Per player, for the whole match. */
  extraTimeMs: number;
  matchMs: number;
}

export interface Pawn {
  id: string;
  owner: number;
  colour: Colour;
  /** Steps from the start cell; also the pawn's points. */
  steps: number;
}

export interface Player {
  id: number;
  colour: Colour;
  /** "left": gave up, or missed a tournament match. "out": missed too many moves. Their pawns are off the board. */
  state: 'playing' | 'left' | 'out';
  /** How many turns the player has had, not counting extra turns. */
  turns: number;
  missedMoves: number;
  /** How much extra time is left for the rest of the match. */
  extraTimeMs: number;
  /** How long the player has taken for all turns together. */
  usedMs: number;
  captures: number;
  /** How often the player's pawns were captured. */
  lostPawns: number;
  /** For captures and for pawns in the centre. */
  extraPoints: number;
  /** The last roll. */
  die: number;
}

export interface Turn {
  /** Counts up from 1; 0 before the match has started. */
  id: number;
  playerId: number;
  /** "stuck": no pawn can move, or it was the third six. "missed": the time ran out, or the player has left. */
  phase: 'roll' | 'pick' | 'stuck' | 'moved' | 'missed';
  sixesInRow: number;
  earnsExtraTurn: boolean;
  /** When the regular time ends. Extra time may follow. */
  endsAt: number;
  /** When the player's extra time started. The match clock is stopped while it is used. */
  extraTimeSince?: number;
}

export interface Game {
  lengths: GameLengths;
  /** In turn order. */
  players: Player[];
  pawns: Pawn[];
  turn: Turn;
  /** The match clock: `leftMs` is what was left at `runningSince`, which is missing while the clock is stopped. */
  clock: { leftMs: number; runningSince?: number };
}

/** What a move has changed. `from` and `to` are board positions (see `positionOf`). */
export interface Move {
  playerId: number;
  pawnId: string;
  from: number;
  to: number;
  steps: number;
  extraPoints: number;
  /** `points`: what the owner of the captured pawn loses. */
  captured: { pawnId: string; playerId: number; from: number; to: number; points: number }[];
}

type Seat = Pick<Player, 'id' | 'colour'>;

/** Returns a game with the pawns on their start cells, a full clock and no turn yet. The first seat will begin. */
export function createGame(seats: Seat[], lengths: GameLengths): Game {
  const players = seats.map(
    ({ id, colour }): Player => ({
      id,
      colour,
      state: 'playing',
      turns: 0,
      missedMoves: 0,
      extraTimeMs: lengths.extraTimeMs,
      usedMs: 0,
      captures: 0,
      lostPawns: 0,
      extraPoints: 0,
      die: 0,
    }),
  );
  const pawns = seats.flatMap(({ id, colour }) =>
    [1, 2, 3, 4].map((number): Pawn => ({ id: `${colour[0]}${number}`, owner: id, colour, steps: 0 })),
  );
  const [first] = players;
  if (!first) throw new Error('A match needs players');
  const turn: Turn = { id: 0, playerId: first.id, phase: 'missed', sixesInRow: 0, earnsExtraTurn: false, endsAt: 0 };
  return { lengths, players, pawns, turn, clock: { leftMs: lengths.matchMs } };
}

/** Starts the clock and the first turn. */
export function startGame(game: Game, now: number): Game {
  const first = game.players.find(({ state }) => state === 'playing');
  if (!first) throw new Error('All players have left');
  return beginTurn({ ...game, clock: { ...game.clock, runningSince: now } }, first.id, now);
}

export function playerOf(game: Game, playerId: number): Player {
  const player = game.players.find(({ id }) => id === playerId);
  if (!player) throw new Error(`No player ${playerId} at this table`);
  return player;
}

export const isPlaying = (game: Game, playerId: number) => playerOf(game, playerId).state === 'playing';

export const pawnsOnBoard = (game: Game) => game.pawns.filter(({ owner }) => isPlaying(game, owner));

export const pawnsOf = (game: Game, playerId: number) => game.pawns.filter(({ owner }) => owner === playerId);

export const countPawnsInCentre = (game: Game, playerId: number) =>
  pawnsOf(game, playerId).filter(({ steps }) => steps === STEPS_TO_CENTRE).length;

export const scoreOf = (game: Game, playerId: number) =>
  pawnsOf(game, playerId).reduce((sum, { steps }) => sum + steps, playerOf(game, playerId).extraPoints);

export const clockLeft = ({ clock }: Game, now: number) =>
  Math.max(0, clock.leftMs - (clock.runningSince === undefined ? 0 : now - clock.runningSince));

/** Whether the match clock is stopped, because a player is using extra time. */
export const isClockStopped = ({ turn, clock }: Game) => turn.id > 0 && clock.runningSince === undefined;

/** Whether the turn ends without a move because of a third six in a row, even if a pawn could move. */
export const isThirdSix = ({ turn }: Game) => turn.sixesInRow === MAX_SIXES;

/** Returns the ids of the pawns that the current player may pick. */
export function movablePawns(game: Game): string[] {
  const { playerId, phase } = game.turn;
  if (phase !== 'pick') return [];
  return playablePawns(game, playerId, playerOf(game, playerId).die);
}

const playablePawns = (game: Game, playerId: number, die: number) =>
  pawnsOf(game, playerId)
    .filter(({ steps }) => steps + die <= STEPS_TO_CENTRE)
    .map(({ id }) => id);

export function roll(game: Game, die: number, now: number): Game {
  const { turn } = game;
  const sixesInRow = die === 6 ? turn.sixesInRow + 1 : 0;
  const isThird = sixesInRow === MAX_SIXES;
  const canMove = !isThird && playablePawns(game, turn.playerId, die).length > 0;
  const rolled = changePlayer(game, turn.playerId, () => ({ die }));
  const next: Game = {
    ...rolled,
    turn: { ...turn, sixesInRow, phase: canMove ? 'pick' : 'stuck', earnsExtraTurn: die === 6 && !isThird },
  };
  return canMove ? next : stopTurnTime(next, now);
}

/** Moves a pawn by the value of the die, and captures others. `pawnId` must be one of `movablePawns`. */
export function move(game: Game, pawnId: string, now: number): { game: Game; move: Move } {
  const pawn = game.pawns.find(({ id }) => id === pawnId);
  if (!pawn || !movablePawns(game).includes(pawnId)) throw new Error(`${pawnId} cannot move`);
  const { owner: playerId, colour } = pawn;
  const { die } = playerOf(game, playerId);
  const steps = pawn.steps + die;
  const to = positionOf(colour, steps);
  const victims = pawnsCapturedAt(game, to, playerId);
  const isInCentre = steps === STEPS_TO_CENTRE;
  const extraPoints = victims.length * CAPTURE_POINTS + (isInCentre ? CENTRE_POINTS : 0);

  const pawns = game.pawns.map((other) => {
    if (other === pawn) return { ...pawn, steps };
    return victims.includes(other) ? { ...other, steps: 0 } : other;
  });
  let after: Game = { ...game, pawns };
  after = changePlayer(after, playerId, (player) => ({
    captures: player.captures + victims.length,
    extraPoints: player.extraPoints + extraPoints,
  }));
  for (const { owner } of victims) {
    after = changePlayer(after, owner, ({ lostPawns }) => ({ lostPawns: lostPawns + 1 }));
  }
  const earnsExtraTurn = game.turn.earnsExtraTurn || extraPoints > 0;
  return {
    game: stopTurnTime({ ...after, turn: { ...game.turn, phase: 'moved', earnsExtraTurn } }, now),
    move: {
      playerId,
      pawnId,
      from: positionOf(colour, pawn.steps),
      to,
      steps: die,
      extraPoints,
      captured: victims.map((victim) => ({
        pawnId: victim.id,
        playerId: victim.owner,
        from: to,
        to: positionOf(victim.colour, 0),
        points: victim.steps,
      })),
    },
  };
}

/** Safe cells protect pawns, and so does a second pawn on the cell, whatever its colour. */
function pawnsCapturedAt(game: Game, position: number, playerId: number): Pawn[] {
  if (isSafe(position)) return [];
  const pawnsThere = pawnsOnBoard(game).filter(({ colour, steps }) => positionOf(colour, steps) === position);
  return pawnsThere.length === 1 ? pawnsThere.filter(({ owner }) => owner !== playerId) : [];
}

/** Returns when the regular time of this turn ends or, once that is over, the extra time. */
export function turnDeadline(game: Game): number {
  const { playerId, endsAt, extraTimeSince } = game.turn;
  return extraTimeSince === undefined ? endsAt : extraTimeSince + playerOf(game, playerId).extraTimeMs;
}

/** Whether the player's extra time follows the regular time of this turn. Otherwise they lose a life. */
export const hasExtraTimeAhead = (game: Game) =>
  game.turn.extraTimeSince === undefined && playerOf(game, game.turn.playerId).extraTimeMs > 0;

/** Call this at `turnDeadline`. Starts the player's extra time if any is left, else ends the turn as missed. */
export function timeOut(game: Game, now: number): Game {
  const { turn } = game;
  const player = playerOf(game, turn.playerId);
  if (hasExtraTimeAhead(game)) {
    return { ...game, turn: { ...turn, extraTimeSince: now }, clock: { leftMs: clockLeft(game, now) } };
  }
  const missedMoves = player.missedMoves + 1;
  const state = missedMoves === MAX_MISSED_MOVES ? 'out' : player.state;
  return endTurnAsMissed(
    changePlayer(game, player.id, () => ({ missedMoves, state })),
    now,
  );
}

export function leave(game: Game, playerId: number, now: number): Game {
  const changed = changePlayer(game, playerId, () => ({ state: 'left' }));
  return game.turn.playerId === playerId ? endTurnAsMissed(changed, now) : changed;
}

const endTurnAsMissed = (game: Game, now: number): Game =>
  stopTurnTime({ ...game, turn: { ...game.turn, phase: 'missed', earnsExtraTurn: false } }, now);

/** Adds this turn to the player's time, deducts any extra time they have used, and starts the match clock again. */
function stopTurnTime(before: Game, now: number): Game {
  const { playerId, endsAt, extraTimeSince } = before.turn;
  const turnStart = endsAt - before.lengths.turnMs;
  const game = changePlayer(before, playerId, ({ usedMs }) => ({ usedMs: usedMs + now - turnStart }));
  // If the clock is running again, the extra time of this turn has been deducted already.
  if (extraTimeSince === undefined || !isClockStopped(game)) return game;
  const used = changePlayer(game, playerId, ({ extraTimeMs }) => ({
    extraTimeMs: Math.max(0, extraTimeMs - (now - extraTimeSince)),
  }));
  return { ...used, clock: { ...game.clock, runningSince: now } };
}

/** Returns the players who may still finish their last turn after the match clock has run out; none before that. */
export function playersWithFinalTurn(game: Game, now: number): number[] {
  if (clockLeft(game, now) > 0) return [];
  const current = playerOf(game, game.turn.playerId);
  return game.players
    .filter((player) => player.state === 'playing')
    .filter((player) => player.id === current.id || player.turns < current.turns)
    .map(({ id }) => id);
}

/** Whether only one player is left, or a player has all pawns in the centre. */
export function isDecided(game: Game): boolean {
  const playing = game.players.filter(({ state }) => state === 'playing');
  return playing.length < 2 || playing.some(({ id }) => countPawnsInCentre(game, id) === 4);
}

/** Begins the next turn: of the same player after an extra turn was earned. Returns undefined if the match is over. */
export function nextTurn(game: Game, now: number): Game | undefined {
  if (isDecided(game)) return undefined;
  const { playerId, earnsExtraTurn } = game.turn;
  if (earnsExtraTurn) return beginTurn(game, playerId, now);
  const index = game.players.findIndex(({ id }) => id === playerId);
  const inTurnOrder = [...game.players.slice(index + 1), ...game.players.slice(0, index)];
  const next = inTurnOrder.find(({ state }) => state === 'playing');
  if (!next) return undefined;
  // When the match clock has run out, the match goes on until all players have had equally many turns.
  const hadEqualTurns = next.turns >= playerOf(game, playerId).turns;
  return hadEqualTurns && clockLeft(game, now) === 0 ? undefined : beginTurn(game, next.id, now);
}

/** For tests: replaces the current turn by an extra turn of this player, which doesn't count in `turns`. */
export function restartTurn(game: Game, playerId: number, now: number): Game {
  const stopped = stopTurnTime(game, now);
  return beginTurn({ ...stopped, turn: { ...stopped.turn, earnsExtraTurn: true, sixesInRow: 0 } }, playerId, now);
}

function beginTurn(game: Game, playerId: number, now: number): Game {
  const { id, earnsExtraTurn, sixesInRow } = game.turn;
  const counted = earnsExtraTurn ? game : changePlayer(game, playerId, ({ turns }) => ({ turns: turns + 1 }));
  return {
    ...counted,
    turn: {
      id: id + 1,
      playerId,
      phase: 'roll',
      sixesInRow: earnsExtraTurn ? sixesInRow : 0,
      earnsExtraTurn: false,
      endsAt: now + game.lengths.turnMs,
    },
  };
}

function changePlayer(game: Game, playerId: number, change: (player: Player) => Partial<Player>): Game {
  const players = game.players.map((player) => (player.id === playerId ? { ...player, ...change(player) } : player));
  return { ...game, players };
}
