/** The states of a player's die during a turn, in order. */
export enum DICE_STATE {
  /** The die shows no number: it is another player's turn, or the die is about to roll automatically. */
  NOT_SHOWN = 0,
  ASKING_FOR_TAP = 1,
  /** The server has rolled: the die is rolling or shows its number. */
  START_ROLL_ANIM = 2,
  /** Currently unused. */
  DICE_REVEALED = 3,
  /** The turn is over. The die still shows its number. */
  TURN_PROCESSED = 4,
}
