/** The hints that appear in a bubble at the table, one at a time. `toolTips.ts` contains their texts. */
export enum TOOL_TIPS {
  /** Hides the current hint. */
  NONE = 'NONE',
  /** Asks the player to pick a pawn after the roll. */
  DICE_ROLLED = 'DICE_ROLLED',
  /** The player has missed a turn, which costs a life. */
  LIVES_LEFT = 'LIVES_LEFT',
  EXTRA_TURN = 'EXTRA_TURN',
  ROLL_THE_DICE = 'ROLL_THE_DICE',
  TAP_PAWN = 'TAP_PAWN',
  /** Recommends the switch that lets the app roll the dice. */
  AUTO_ROLL = 'AUTO_ROLL',
  /** The time for the turn is over, and the extra time has begun. */
  EXTRA_TIME = 'EXTRA_TIME',
  /** Shows a new player where to roll the dice. */
  NEW_DICE_FTUX = 'NEW_DICE_FTUX',
  WAIT_FOR_TURN = 'WAIT_FOR_TURN',
}
