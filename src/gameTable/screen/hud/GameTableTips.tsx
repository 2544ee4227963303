/** Tips that the server sends. */
export function GameTableTips() {
  return null;
}
