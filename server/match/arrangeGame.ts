import type { ControlCommands } from '../control/contract';
import { stepsTo } from './board';
import { type Game, playerOf, restartTurn, scoreOf } from './game';

type Arrangement = Omit<ControlCommands['setMatch'], 'battleId'>;

/** Returns the game as a test asks for it. The current turn starts again; all else that the test leaves out stays. */
export function arrangeGame(game: Game, arrangement: Arrangement, now: number): Game {
  const { pawns = {}, scores = {}, missedMoves = {}, turnOf, clockLeftMs } = arrangement;
  const isClockRunning = game.clock.runningSince !== undefined;
  const placed: Game = {
    ...game,
    clock:
      clockLeftMs === undefined ? game.clock : { leftMs: clockLeftMs, ...(isClockRunning && { runningSince: now }) },
    pawns: game.pawns.map((pawn) => {
      const position = pawns[pawn.id];
      if (position === undefined) return pawn;
      const steps = stepsTo(pawn.colour, position);
      if (steps === undefined) throw new Error(`${pawn.id} never comes to position ${position}`);
      return { ...pawn, steps };
    }),
  };
  const arranged = {
    ...placed,
    players: placed.players.map((player) => {
      const currentScore = scoreOf(placed, player.id);
      const wantedScore = scores[player.id] ?? currentScore;
      return {
        ...player,
        missedMoves: missedMoves[player.id] ?? player.missedMoves,
        // The steps of the pawns count as well, so extra points make up the difference.
        extraPoints: player.extraPoints + wantedScore - currentScore,
      };
    }),
  };
  const { id: nextPlayerId } = playerOf(game, turnOf ?? game.turn.playerId);
  const hasStarted = game.turn.id > 0;
  if (hasStarted) return restartTurn(arranged, nextPlayerId, now);
  // The first player in the list will begin.
  const index = arranged.players.findIndex(({ id }) => id === nextPlayerId);
  return { ...arranged, players: [...arranged.players.slice(index), ...arranged.players.slice(0, index)] };
}
