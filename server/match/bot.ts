import { isSafe, positionOf, STEPS_TO_CENTRE } from './board';
import { CAPTURE_POINTS, type Game, movablePawns, move, type Pawn, pawnsOnBoard } from './game';

const RANDOM_MOVE_CHANCE = 0.12;
const MAX_ROLL = 6;

/** Bots play reasonably well: they prefer valuable captures and safe cells, but now and then choose at random. */
export function choosePawn(game: Game, random: () => number): string {
  const isCareless = random() < RANDOM_MOVE_CHANCE;
  const options = movablePawns(game).map((pawnId) => ({
    pawnId,
    value: isCareless ? random() : valueOfMove(game, pawnId),
  }));
  return options.reduce((best, option) => (option.value > best.value ? option : best)).pawnId;
}

/** Adds up the points won, the points taken from others, and how much safer the pawn is afterwards. */
function valueOfMove(game: Game, pawnId: string): number {
  // The move is only tried out, and the time (0) affects nothing but the clocks.
  const after = move(game, pawnId, 0);
  const pointsTaken = after.move.captured.reduce((sum, { points }) => sum + points, 0);
  return after.move.extraPoints + pointsTaken + pointsAtRisk(game, pawnId) - pointsAtRisk(after.game, pawnId);
}

/** Returns what a capture of this pawn would cost, times the chance that another player's next roll does it. */
function pointsAtRisk(game: Game, pawnId: string): number {
  const pawns = pawnsOnBoard(game);
  const pawn = pawns.find(({ id }) => id === pawnId) as Pawn;
  const position = positionOf(pawn.colour, pawn.steps);
  const isProtected = pawns.some((other) => other !== pawn && positionOf(other.colour, other.steps) === position);
  if (isSafe(position) || isProtected) return 0;
  const rolls = Array.from({ length: MAX_ROLL }, (_, index) => index + 1);
  const capturingRolls = rolls.filter((roll) =>
    pawns.some(
      ({ owner, colour, steps }) =>
        owner !== pawn.owner && steps + roll < STEPS_TO_CENTRE && positionOf(colour, steps + roll) === position,
    ),
  );
  return ((pawn.steps + CAPTURE_POINTS) * capturingRolls.length) / MAX_ROLL;
}
