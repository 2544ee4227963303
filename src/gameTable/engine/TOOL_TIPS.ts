/**
 * The app's own tips, which appear in a bubble at the table, one at a time. `toolTips.ts` contains their texts. Tips that
 * the server sends are `GameTip`s.
 */
export enum TOOL_TIPS {
  /** Hides the current tip. */
  NONE = 'NONE',
  /** Asks for a pawn when the player taps the die although it is already rolled. */
  DICE_ROLLED = 'DICE_ROLLED',
  /** The player has missed a turn, which costs a life. */
  LIVES_LEFT = 'LIVES_LEFT',
  /** Announces another turn of the same player. */
  EXTRA_TURN = 'EXTRA_TURN',
  /** The player has tapped a pawn, but must roll first. */
  ROLL_THE_DICE = 'ROLL_THE_DICE',
  /** Asks for a pawn after each roll in the first rounds. */
  TAP_PAWN = 'TAP_PAWN',
  /** Recommends the switch that lets the app roll the dice. */
  AUTO_ROLL = 'AUTO_ROLL',
  /** The time for the turn is over, and the extra time has begun. */
  EXTRA_TIME = 'EXTRA_TIME',
  /** Shows a new player where to roll the dice. */
  NEW_DICE_FTUX = 'NEW_DICE_FTUX',
  /** The player has tapped the die during another player's turn. */
  WAIT_FOR_TURN = 'WAIT_FOR_TURN',
}
