/*
 * Builds a new game state in an order that matters: pawns are placed first because their steps
 * count towards the score, then extra points fill the gap to the wanted score, and the turn comes
 * last.
 */
import type { ControlCommands } from '../control/contract';
import { stepsTo } from './board';
import { type Game, playerOf, restartTurn, scoreOf } from './game';

type Arrangement = Omit<ControlCommands['setMatch'], 'battleId'>;

/** Returns the game with the pawns, scores, clock and turn that a test asks for. Throws if they are impossible. */
export function arrange(game: Game, arrangement: Arrangement, now: number): Game {
  const { pawns = {}, scores = {}, missedMoves = {}, turnOf, clockLeftMs } = arrangement;
  const placed: Game = {
    ...game,
    clock: { ...game.clock, ...(clockLeftMs !== undefined && { leftMs: clockLeftMs }) },
    pawns: game.pawns.map((pawn) => {
      const position = pawns[pawn.id];
      if (position === undefined) return pawn;
      const steps = stepsTo(pawn.colour, position);
      if (steps === undefined) throw new Error(`${pawn.id} never comes to position ${position}`);
      return { ...pawn, steps };
    }),
  };
  // Otherwise the time since the old start would at once be taken off the new value. The clock is
  // a fresh copy, so `game` stays unchanged.
  if (clockLeftMs !== undefined && game.clock.runningSince !== undefined) placed.clock.runningSince = now;
  const scored = {
    ...placed,
    players: placed.players.map((player) => ({
      ...player,
      missedMoves: missedMoves[player.id] ?? player.missedMoves,
      extraPoints: player.extraPoints + (scores[player.id] ?? scoreOf(placed, player.id)) - scoreOf(placed, player.id),
    })),
  };
  const first = playerOf(game, turnOf ?? game.turn.playerId);
  if (game.turn.id > 0) return restartTurn(scored, first.id, now);
  // `startGame` picks the first playing seat, so the list is rotated: for blue,
  // green-yellow-blue-red becomes blue-red-green-yellow.
  const place = scored.players.findIndex(({ id }) => id === first.id);
  return { ...scored, players: [...scored.players.slice(place), ...scored.players.slice(0, place)] };
}
