import { type Colour, isSafe, positionOf, STEPS_TO_CENTRE } from './board';

// Players are told these rules in `server/pages/pages.ts`, `server/lobby/lobbyRoutes.ts` and, as drawings,
// `art/pages.mjs`. Keep them in step.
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
  /** "left" gave up, "out" missed too many moves. In both cases the player's pawns are off the board. */
  state: 'playing' | 'left' | 'out';
  /** Without extra turns. */
  turns: number;
  missedMoves: number;
  extraTimeMs: number;
  captures: number;
  lostPawns: number;
  /** For captures and for pawns in the centre. */
  extraPoints: number;
  /** The last roll. */
  die: number;
}

export interface Turn {
  id: number;
  playerId: number;
  /** "stuck": rolled, but no pawn can move. "missed": the time ran out, or the player is gone. */
  phase: 'roll' | 'pick' | 'stuck' | 'moved' | 'missed';
  sixesInRow: number;
  earnsAnother: boolean;
  endsAt: number;
  /** When the player's extra time started. The match clock is stopped until the turn is over. */
  extraTimeSince?: number;
}

export interface Game {
  lengths: GameLengths;
  /** In turn order. */
  players: Player[];
  pawns: Pawn[];
  turn: Turn;
  /** `runningSince` is missing while the clock is stopped. */
  clock: { leftMs: number; runningSince?: number };
}

export interface Move {
  playerId: number;
  pawnId: string;
  from: number;
  to: number;
  steps: number;
  extraPoints: number;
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
  const turn: Turn = { id: 0, playerId: first.id, phase: 'missed', sixesInRow: 0, earnsAnother: false, endsAt: 0 };
  return { lengths, players, pawns, turn, clock: { leftMs: lengths.matchMs } };
}

/** Starts the clock and the first turn. */
export function startGame(game: Game, now: number): Game {
  const first = game.players.find(({ state }) => state === 'playing') ?? game.turn;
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

export const pawnsHome = (game: Game, playerId: number) =>
  pawnsOf(game, playerId).filter(({ steps }) => steps === STEPS_TO_CENTRE).length;

export const scoreOf = (game: Game, playerId: number) =>
  pawnsOf(game, playerId).reduce((sum, { steps }) => sum + steps, playerOf(game, playerId).extraPoints);

export const clockLeft = ({ clock }: Game, now: number) =>
  Math.max(0, clock.leftMs - (clock.runningSince === undefined ? 0 : now - clock.runningSince));

/** Whether the match clock is stopped because a player is using extra time. */
export const isPaused = ({ turn, clock }: Game) => turn.id > 0 && clock.runningSince === undefined;

/** A third six in a row stops all pawns, even those that could move. */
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
    turn: { ...turn, sixesInRow, phase: canMove ? 'pick' : 'stuck', earnsAnother: die === 6 && !isThird },
  };
  return canMove ? next : stopExtraTime(next, now);
}

/** `pawnId` must be one of `movablePawns`. */
export function move(game: Game, pawnId: string, now: number): { game: Game; move: Move } {
  const pawn = game.pawns.find(({ id }) => id === pawnId);
  if (!pawn || !movablePawns(game).includes(pawnId)) throw new Error(`${pawnId} cannot move`);
  const { owner: playerId, colour } = pawn;
  const { die } = playerOf(game, playerId);
  const steps = pawn.steps + die;
  const to = positionOf(colour, steps);
  const victims = capturedAt(game, to, playerId);
  const isHome = steps === STEPS_TO_CENTRE;
  const extraPoints = victims.length * CAPTURE_POINTS + (isHome ? CENTRE_POINTS : 0);

  const pawns = game.pawns.map((one) => {
    if (one.id === pawnId) return { ...one, steps };
    return victims.includes(one) ? { ...one, steps: 0 } : one;
  });
  let after: Game = { ...game, pawns };
  after = changePlayer(after, playerId, (player) => ({
    captures: player.captures + victims.length,
    extraPoints: player.extraPoints + extraPoints,
  }));
  for (const { owner } of victims) {
    after = changePlayer(after, owner, ({ lostPawns }) => ({ lostPawns: lostPawns + 1 }));
  }
  const earnsAnother = game.turn.earnsAnother || extraPoints > 0;
  return {
    game: stopExtraTime({ ...after, turn: { ...game.turn, phase: 'moved', earnsAnother } }, now),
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

/** Returns the pawns of other players that are the only one of their colour on an open cell. */
function capturedAt(game: Game, position: number, playerId: number): Pawn[] {
  if (isSafe(position)) return [];
  const there = pawnsOnBoard(game).filter(({ colour, steps }) => positionOf(colour, steps) === position);
  return there.filter(({ owner }) => owner !== playerId && there.filter((other) => other.owner === owner).length === 1);
}

/** Returns when the time of this turn, or the extra time that follows it, is used up. */
export function turnDeadline({ turn, players }: Game): number {
  const extraTimeMs = players.find(({ id }) => id === turn.playerId)?.extraTimeMs ?? 0;
  return turn.extraTimeSince === undefined ? turn.endsAt : turn.extraTimeSince + extraTimeMs;
}

/** Applies the end of the turn's time: starts the player's extra time if any is left, else counts a missed move. */
export function timeOut(game: Game, now: number): Game {
  const { turn } = game;
  const player = playerOf(game, turn.playerId);
  if (turn.extraTimeSince === undefined && player.extraTimeMs > 0) {
    return { ...game, turn: { ...turn, extraTimeSince: now }, clock: { leftMs: clockLeft(game, now) } };
  }
  const missedMoves = player.missedMoves + 1;
  const state = missedMoves === MAX_MISSED_MOVES ? 'out' : player.state;
  return endTurn(
    changePlayer(game, player.id, () => ({ missedMoves, state })),
    now,
  );
}

export function leave(game: Game, playerId: number, now: number): Game {
  const without = changePlayer(game, playerId, () => ({ state: 'left' }));
  return game.turn.playerId === playerId ? endTurn(without, now) : without;
}

const endTurn = (game: Game, now: number): Game =>
  stopExtraTime({ ...game, turn: { ...game.turn, phase: 'missed', earnsAnother: false } }, now);

function stopExtraTime(game: Game, now: number): Game {
  const { playerId, extraTimeSince } = game.turn;
  if (extraTimeSince === undefined || !isPaused(game)) return game;
  const used = changePlayer(game, playerId, ({ extraTimeMs }) => ({
    extraTimeMs: Math.max(0, extraTimeMs - (now - extraTimeSince)),
  }));
  return { ...used, clock: { ...game.clock, runningSince: now } };
}

/** Returns the players whose last turn is not over yet; none while the match clock is running. */
export function finalTurns(game: Game, now: number): number[] {
  if (clockLeft(game, now) > 0) return [];
  const { turns } = playerOf(game, game.turn.playerId);
  return game.players
    .filter((player) => player.state === 'playing')
    .filter((player) => player.id === game.turn.playerId || player.turns < turns)
    .map(({ id }) => id);
}

/** Whether only one player is left, or a player has all pawns in the centre. */
export function isDecided(game: Game): boolean {
  const playing = game.players.filter(({ state }) => state === 'playing');
  return playing.length < 2 || playing.some(({ id }) => pawnsHome(game, id) === 4);
}

/** Returns undefined if the match is over. */
export function nextTurn(game: Game, now: number): Game | undefined {
  if (isDecided(game)) return undefined;
  const { playerId, earnsAnother } = game.turn;
  if (earnsAnother) return beginTurn(game, playerId, now);
  const place = game.players.findIndex(({ id }) => id === playerId);
  const clockwise = [...game.players.slice(place + 1), ...game.players.slice(0, place)];
  const next = clockwise.find(({ state }) => state === 'playing');
  const isRoundOver = next === undefined || next.turns >= playerOf(game, playerId).turns;
  if (!next || (isRoundOver && clockLeft(game, now) === 0)) return undefined;
  return beginTurn(game, next.id, now);
}

/** Replaces the current turn with a new one that does not count as another turn. */
export function restartTurn(game: Game, playerId: number, now: number): Game {
  const stopped = stopExtraTime(game, now);
  return beginTurn({ ...stopped, turn: { ...stopped.turn, earnsAnother: true, sixesInRow: 0 } }, playerId, now);
}

function beginTurn(game: Game, playerId: number, now: number): Game {
  const { id, earnsAnother, sixesInRow } = game.turn;
  const counted = earnsAnother ? game : changePlayer(game, playerId, ({ turns }) => ({ turns: turns + 1 }));
  return {
    ...counted,
    turn: {
      id: id + 1,
      playerId,
      phase: 'roll',
      sixesInRow: earnsAnother ? sixesInRow : 0,
      earnsAnother: false,
      endsAt: now + game.lengths.turnMs,
    },
  };
}

function changePlayer(game: Game, playerId: number, change: (player: Player) => Partial<Player>): Game {
  const players = game.players.map((player) => (player.id === playerId ? { ...player, ...change(player) } : player));
  return { ...game, players };
}
