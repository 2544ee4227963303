/**
 * Runs `fn` at once, unless it was called less than `wait` ms ago: then the call is dropped for good and the quiet
 * time starts again. Used against double taps.
 */
export function debouncedFuntion<Arguments extends unknown[], Result>(
  fn: (...given: Arguments) => Result,
  wait = 2_000,
): (...given: Arguments) => Result | undefined {
  let lastCall = Number.NEGATIVE_INFINITY;
  let result: Result | undefined;
  return (...given) => {
    const now = performance.now();
    const isQuiet = now - lastCall >= wait;
    lastCall = now;
    if (isQuiet) result = fn(...given);
    return result;
  };
}
