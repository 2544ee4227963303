/** The notices that `GameTableToast` shows over the board. */
export enum TOAST {
  /** Hides the current notice. */
  NONE = 'NONE',
  NO_MOVE_POSSIBLE = 'NO_MOVE_POSSIBLE',
  /** The match clock has run out, but some players still have a turn. */
  FINAL_TURN = 'FINAL_TURN',
}
