/** No move possible; who has a final turn. */
export function GameTableToast() {
  return null;
}
