export enum TOAST {
  NONE = 'NONE',
  NO_MOVE_POSSIBLE = 'NO_MOVE_POSSIBLE',
  /** The match clock has run out, but some players still have a turn. */
  FINAL_TURN = 'FINAL_TURN',
}
