/** In milliseconds. */
export const ANIMATION_TIMINGS = {
  /** A pawn's walk, per cell. */
  PAWN_MOVEMENT: 200,
  /** The whole way back of a captured pawn. */
  PAWN_KILLED: 300,
  /** From the start of the roll until the face is shown. */
  DICE_ROLL: 500,
} as const;

/** How long the result page keeps the table's connection open. */
export const SOCKET_CLOSE_END_GAME = 10_000;
