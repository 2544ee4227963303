/** The effects that play over a cell of the board. */
export enum GAME_ANIMATION_TYPE {
  NONE = 'NONE',
  /** A pawn has reached a cell where it cannot be captured. */
  SAFE_ZONE = 'SAFE_ZONE',
  /** A pawn has reached the centre of the board. */
  HOME = 'HOME',
  KILL = 'KILL',
}
