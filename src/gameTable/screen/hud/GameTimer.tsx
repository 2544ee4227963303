/** The match clock. */
export function GameTimer() {
  return null;
}
