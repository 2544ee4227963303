import { normalize } from '@/platform';
import type { Quadrant } from '../../engine/GameTableState';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { TOOL_TIPS } from '../../engine/TOOL_TIPS';

interface ToolTipRequest {
  type: string;
  /** If set, the request only applies while this tip is the current one. */
  targetTip?: string;
}

export function nextToolTip(requested: TOOL_TIPS, { type, targetTip }: ToolTipRequest): TOOL_TIPS {
  if (targetTip && targetTip !== requested) return requested;
  // The next player's turn may request the auto-roll hint just when a life was lost. The lost life is more important.
  if (type === TOOL_TIPS.AUTO_ROLL && requested === TOOL_TIPS.LIVES_LEFT) return requested;
  return type in TOOL_TIPS ? (type as TOOL_TIPS) : TOOL_TIPS.NONE;
}

/** The tips that consist of a text only. */
type PlainTip = Exclude<TOOL_TIPS, TOOL_TIPS.NONE | TOOL_TIPS.LIVES_LEFT | TOOL_TIPS.EXTRA_TIME>;

export const TOOL_TIP_TEXTS: Readonly<Record<PlainTip, { bold?: string; plain?: string }>> = {
  DICE_ROLLED: { bold: 'Dice is rolled.', plain: ' Choose a pawn to move ahead' },
  EXTRA_TURN: { bold: 'Yay!', plain: ' You got another turn' },
  ROLL_THE_DICE: { plain: 'Tap to roll the dice' },
  NEW_DICE_FTUX: { bold: 'Tap here to roll the dice!' },
  TAP_PAWN: { plain: 'Tap on any pawn to play' },
  AUTO_ROLL: { plain: 'Switch to automatically roll the dice' },
  WAIT_FOR_TURN: { plain: 'Wait for your turn to roll the dice' },
};

/** Whether a tip is over the board, where touches must reach the pawns. The others cover the auto-roll switch. */
export const isOverBoard = (type: TOOL_TIPS): boolean =>
  [TOOL_TIPS.AUTO_ROLL, TOOL_TIPS.LIVES_LEFT, TOOL_TIPS.EXTRA_TIME].includes(type);

interface ToolTipPlace {
  top: number;
  /** If missing, the bubble is centred on the screen. */
  left?: number;
}

/** Returns where a tip's bubble appears on the screen. `quadrant` is the seat of the player whose turn it is. */
export function toolTipPlace(type: TOOL_TIPS, quadrant: Quadrant): ToolTipPlace {
  const { GameBoardTop, GameBoardMargin } = gameTableVariables;
  const { top, left } = placeOnBoard(type, quadrant);
  return { top: GameBoardTop + GameBoardMargin + top, left };
}

/** Returns the place relative to the top of the board's grid. */
function placeOnBoard(type: TOOL_TIPS, quadrant: Quadrant): ToolTipPlace {
  const { GameBoardHeight, CellWidth } = gameTableVariables;
  switch (type) {
    case TOOL_TIPS.AUTO_ROLL:
      return { top: GameBoardHeight - normalize(155) };
    case TOOL_TIPS.LIVES_LEFT:
      // Near the player's card.
      return { top: normalize(248), left: normalize(12) };
    case TOOL_TIPS.EXTRA_TIME: {
      // Beside the card of the player whose turn it is.
      const isTop = quadrant === 2 || quadrant === 3;
      const isRight = quadrant === 3 || quadrant === 4;
      return { top: normalize(isTop ? 15 : 300), left: isRight ? normalize(25) + 9 * CellWidth : normalize(23) };
    }
    default:
      // Near the player's die.
      return { top: GameBoardHeight - normalize(107) };
  }
}
