/** Shows each pawn's points instead of its number on a cell. */
export function PawnPointsButton() {
  return null;
}
