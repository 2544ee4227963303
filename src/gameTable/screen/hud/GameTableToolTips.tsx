/** What the player may do next, as bubbles on the table. */
export function GameTableToolTips() {
  return null;
}
