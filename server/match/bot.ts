import { isSafe, positionOf, STEPS_TO_CENTRE } from './board';
import { CAPTURE_POINTS, type Game, movablePawns, move, type Pawn, pawnsOnBoard } from './game';

const RANDOM_MOVE_CHANCE = 0.12;
const MAX_ROLL = 6;

/** Plays reasonably well: prefers the most valuable captures and safe cells, with an occasional careless move. */
export function choosePawn(game: Game, random: () => number): string {
  const worth = random() < RANDOM_MOVE_CHANCE ? random : (pawnId: string) => scoreMove(game, pawnId);
  const options = movablePawns(game).map((pawnId) => ({ pawnId, worth: worth(pawnId) }));
  return options.reduce((best, option) => (option.worth > best.worth ? option : best)).pawnId;
}

/** Adds up the points won, the points taken from others, and the change in danger. */
function scoreMove(game: Game, pawnId: string): number {
  const after = move(game, pawnId, 0);
  const pointsTaken = after.move.captured.reduce((sum, { points }) => sum + points, 0);
  return after.move.extraPoints + pointsTaken + danger(game, pawnId) - danger(after.game, pawnId);
}

/** The points that the pawn risks in its place, weighted by the number of die rolls that would capture it. */
function danger(game: Game, pawnId: string): number {
  const pawns = pawnsOnBoard(game);
  const pawn = pawns.find(({ id }) => id === pawnId) as Pawn;
  const position = positionOf(pawn.colour, pawn.steps);
  const isGuarded = pawns.some(
    (other) => other !== pawn && other.owner === pawn.owner && positionOf(other.colour, other.steps) === position,
  );
  if (isSafe(position) || isGuarded) return 0;
  const dice = Array.from({ length: MAX_ROLL }, (_, index) => index + 1);
  const deadly = dice.filter((die) =>
    pawns.some(
      ({ owner, colour, steps }) =>
        owner !== pawn.owner && steps + die < STEPS_TO_CENTRE && positionOf(colour, steps + die) === position,
    ),
  );
  return ((pawn.steps + CAPTURE_POINTS) * deadly.length) / MAX_ROLL;
}
