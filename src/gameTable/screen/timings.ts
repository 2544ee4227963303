/** The durations of the table's animations, in milliseconds. */
export const ANIMATION_TIMINGS = {
  /** A pawn's move from one cell to the next. */
  PAWN_MOVEMENT: 200,
  /** A captured pawn's return to its start, however far it is. */
  PAWN_KILLED: 300,
  /** A roll, until the die shows its number. */
  DICE_ROLL: 500,
} as const;

/** How long the table socket stays open for emojis after the result page has opened, in milliseconds. */
export const SOCKET_CLOSE_END_GAME = 10_000;
