// All pawns walk clockwise along a ring of 52 cells, each colour from its own start cell, and then up the home stretch
// of their colour into the centre. `steps` counts from the pawn's own start cell. A `position` names a cell, the same
// for all colours.

/** In the order of their start cells along the ring. */
export const COLOURS = ['green', 'yellow', 'blue', 'red'] as const;
export type Colour = (typeof COLOURS)[number];

/** 50 steps along the ring, 5 up the home stretch, one into the centre. */
export const STEPS_TO_CENTRE = 56;
const LAST_RING_STEP = 50;
const RING_CELLS = 52;

const START_CELLS = [1, 14, 27, 40];
const STAR_CELLS = [9, 22, 35, 48];

/** Whether no pawn can be captured there. Home stretches and the centre are safe too. */
export const isSafe = (position: number) => position > RING_CELLS || [...START_CELLS, ...STAR_CELLS].includes(position);

/**
 * Returns the board position (1 to 76) of a pawn after this many steps. The ring is 1 to 52, the home stretches follow
 * colour by colour, and the four centre cells are last.
 */
export function positionOf(colour: Colour, steps: number): number {
  const colourIndex = COLOURS.indexOf(colour);
  if (steps === STEPS_TO_CENTRE) return 73 + colourIndex;
  if (steps > LAST_RING_STEP) return 53 + 5 * colourIndex + (steps - LAST_RING_STEP - 1);
  return ((13 * colourIndex + steps) % RING_CELLS) + 1;
}

/** Returns how many steps take a pawn to a position; undefined if pawns of this colour never get there. */
export function stepsTo(colour: Colour, position: number): number | undefined {
  const steps = Array.from({ length: STEPS_TO_CENTRE + 1 }, (_, step) => positionOf(colour, step)).indexOf(position);
  return steps < 0 ? undefined : steps;
}
