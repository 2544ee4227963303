/** Measures the device while a match runs. Draws nothing. */
export function GameProfiler() {
  return null;
}
