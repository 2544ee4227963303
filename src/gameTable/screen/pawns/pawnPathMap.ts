/** The highest roll of the die. */
const MAX_STEPS = 6;

const range = (from: number, length: number) => Array.from({ length }, (_, index) => from + index);

/**
 * The route of the colour in each seat, in cells as they appear on the screen: 51 cells of the ring from its start
 * cell, its home stretch and its cell in the centre.
 */
export const ROUTES: readonly (readonly number[])[] = [0, 1, 2, 3].map((seat) => [
  // The start cells are 13 cells apart on the ring, which has 52.
  ...range(13 * seat, 51).map((step) => (step % 52) + 1),
  ...range(53 + 5 * seat, 5),
  73 + seat,
]);

export const walkKey = (from: number, to: number) => `${from}_${to}`;

/** The cells that a pawn passes on every possible walk, including the first and the last, by `walkKey`. */
export const pawnPathMap: Readonly<Record<string, readonly number[]>> = Object.fromEntries(
  ROUTES.flatMap((route) =>
    route.flatMap((from, start) =>
      range(1, Math.min(MAX_STEPS, route.length - 1 - start)).map((steps) => {
        const path = route.slice(start, start + steps + 1);
        return [walkKey(from, path[steps] ?? from), path];
      }),
    ),
  ),
);
