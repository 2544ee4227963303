/** In their order along the track, clockwise. */
export const COLOURS = ['green', 'yellow', 'blue', 'red'] as const;
export type Colour = (typeof COLOURS)[number];

/** From the start cell: 50 along the ring, 5 up the home stretch, one into the centre. */
export const STEPS_TO_CENTRE = 56;
const LAST_RING_STEP = 50;

/** The start cell and the star cell of each colour. */
const SAFE_POSITIONS = [1, 14, 27, 40, 9, 22, 35, 48];

export const isSafe = (position: number) => position > 52 || SAFE_POSITIONS.includes(position);

/**
 * Returns the board position (1 to 76) of a pawn after this many steps. The ring is 1 to 52, the home stretches follow
 * colour by colour, and the four centre cells are last.
 */
export function positionOf(colour: Colour, steps: number): number {
  const place = COLOURS.indexOf(colour);
  if (steps === STEPS_TO_CENTRE) return 73 + place;
  if (steps > LAST_RING_STEP) return 53 + 5 * place + (steps - LAST_RING_STEP - 1);
  return ((13 * place + steps) % 52) + 1;
}

/** Returns the steps that take a colour to a position; undefined if its path does not lead there. */
export function stepsTo(colour: Colour, position: number): number | undefined {
  const steps = Array.from({ length: STEPS_TO_CENTRE + 1 }, (_, step) => positionOf(colour, step)).indexOf(position);
  return steps < 0 ? undefined : steps;
}
