/** In milliseconds. */
export const ANIMATION_TIMINGS = {
  /** A pawn's walk, by cell. */
  PAWN_MOVEMENT: 200,
  /** The whole way back of a captured pawn. */
  PAWN_KILLED: 300,
  /** From the start of the roll to the face. */
  DICE_ROLL: 500,
} as const;

/** How long the end-of-game screen keeps the table's connection. */
export const SOCKET_CLOSE_END_GAME = 10_000;
