/** A die shows no more. */
const LONGEST_WALK = 6;

const count = (from: number, length: number) => Array.from({ length }, (_, index) => from + index);

/**
 * The way of the colour in each seat, in screen cells: 51 cells of the ring from its start cell, its home stretch
 * and its cell in the centre.
 */
export const ROUTES: readonly (readonly number[])[] = [0, 1, 2, 3].map((seat) => [
  ...count(13 * seat, 51).map((step) => (step % 52) + 1),
  ...count(53 + 5 * seat, 5),
  73 + seat,
]);

export const walkKey = (from: number, to: number) => `${from}_${to}`;

/** The cells of every walk, the first and the last included, by these two: "23_27". */
export const pawnPathMap: Readonly<Record<string, readonly number[]>> = Object.fromEntries(
  ROUTES.flatMap((route) =>
    route.flatMap((from, start) =>
      count(1, Math.min(LONGEST_WALK, route.length - 1 - start)).map((steps) => {
        const path = route.slice(start, start + steps + 1);
        return [walkKey(from, path[steps] ?? from), path];
      }),
    ),
  ),
);
