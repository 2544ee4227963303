/** Leaving the match, the settings, the round or the prizes. */
export function GameTableTopRow() {
  return null;
}
