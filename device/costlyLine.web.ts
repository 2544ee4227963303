/** Few browsers know, and what they load is the local server's. */
export function onCostlyLine(tell: (isCostly: boolean) => void): () => void {
  tell(false);
  return () => {};
}
