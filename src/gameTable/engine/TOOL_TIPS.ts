/** The app's own tips at the table. `toolTips.ts` has most of their texts. The server's tips are `GameTip`s. */
export enum TOOL_TIPS {
  /** Hides the current tip. */
  NONE = 'NONE',
  /** Asks for a pawn when the player taps the die although it is already rolled. */
  DICE_ROLLED = 'DICE_ROLLED',
  /** The player has missed a turn, which costs a life. */
  LIVES_LEFT = 'LIVES_LEFT',
  EXTRA_TURN = 'EXTRA_TURN',
  ROLL_THE_DICE = 'ROLL_THE_DICE',
  /** Asks for a pawn after a roll in the first rounds. */
  TAP_PAWN = 'TAP_PAWN',
  /** Recommends the switch that lets the app roll the dice. */
  AUTO_ROLL = 'AUTO_ROLL',
  EXTRA_TIME = 'EXTRA_TIME',
  NEW_DICE_FTUX = 'NEW_DICE_FTUX',
  WAIT_FOR_TURN = 'WAIT_FOR_TURN',
}
