/**
 * Runs `fn` immediately, unless the last call was less than `wait` ms ago: then the call is dropped, and the waiting
 * time starts again. A dropped call returns the last result. Used against double taps.
 */
export function debouncedFuntion<Arguments extends unknown[], Result>(
  fn: (...args: Arguments) => Result,
  wait = 2_000,
): (...args: Arguments) => Result | undefined {
  let lastCall = Number.NEGATIVE_INFINITY;
  let result: Result | undefined;
  return (...args) => {
    const now = performance.now();
    const isQuiet = now - lastCall >= wait;
    lastCall = now;
    if (isQuiet) result = fn(...args);
    return result;
  };
}
