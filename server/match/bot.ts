import { isSafe, positionOf, STEPS_TO_CENTRE } from './board';
import { CAPTURE_POINTS, type Game, movablePawns, move, type Pawn, pawnsOnBoard } from './game';

const CARELESS = 0.12;
const REACH = 6;

/** A fair player: takes captures and safe cells when they are worth more, now and then careless. */
export function choosePawn(game: Game, random: () => number): string {
  const worth = random() < CARELESS ? random : (pawnId: string) => worthOf(game, pawnId);
  const options = movablePawns(game).map((pawnId) => ({ pawnId, worth: worth(pawnId) }));
  return options.reduce((best, option) => (option.worth > best.worth ? option : best)).pawnId;
}

/** Points won for oneself and taken from others, and the danger left or entered. */
function worthOf(game: Game, pawnId: string): number {
  const after = move(game, pawnId, 0);
  const taken = after.move.captured.reduce((sum, { points }) => sum + points, 0);
  return after.move.extraPoints + taken + danger(game, pawnId) - danger(after.game, pawnId);
}

/** What the pawn stands to lose where it is, by the number of dice that would capture it. */
function danger(game: Game, pawnId: string): number {
  const pawns = pawnsOnBoard(game);
  const pawn = pawns.find(({ id }) => id === pawnId) as Pawn;
  const position = positionOf(pawn.colour, pawn.steps);
  const isGuarded = pawns.some(
    (other) => other !== pawn && other.owner === pawn.owner && positionOf(other.colour, other.steps) === position,
  );
  if (isSafe(position) || isGuarded) return 0;
  const dice = Array.from({ length: REACH }, (_, index) => index + 1);
  const deadly = dice.filter((die) =>
    pawns.some(
      ({ owner, colour, steps }) =>
        owner !== pawn.owner && steps + die < STEPS_TO_CENTRE && positionOf(colour, steps + die) === position,
    ),
  );
  return ((pawn.steps + CAPTURE_POINTS) * deadly.length) / REACH;
}
