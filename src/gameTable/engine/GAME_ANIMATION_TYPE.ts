/** The effects that play over a cell of the board. */
export enum GAME_ANIMATION_TYPE {
  NONE = 'NONE',
  /** Two pawns of one colour have met on a cell, which protects both. */
  SAFE_ZONE = 'SAFE_ZONE',
  /** A pawn has reached the centre of the board. */
  HOME = 'HOME',
  KILL = 'KILL',
}
