/** What the store says about a player's turn. */
interface DiceInputs {
  isOnTurn: boolean;
  turnId: number;
  /** Whether the server has rolled. */
  isDiceRevealed: boolean;
  /** Whether the turn is over. */
  isTurnProcessed: boolean;
}

export type DiceStep =
  /** It is another player's turn. */
  | 'hide'
  /** The player may roll. */
  | 'start'
  /** The server has rolled: show the number. */
  | 'reveal'
  /** The turn is over: keep showing the number. */
  | 'freeze'
  /** The player has rolled, and the next turn has not been announced yet: change nothing. */
  | 'wait';

/**
 * Returns what a player's die does after an update from the server. `rolledTurnId` is the latest turn in which the
 * server has rolled. It prevents that turn from starting again when the server resets `isDiceRevealed` and
 * `isTurnProcessed`, shortly before it announces the next turn.
 */
export function diceStep(inputs: DiceInputs, rolledTurnId: number | undefined): DiceStep {
  const { isOnTurn, turnId, isDiceRevealed, isTurnProcessed } = inputs;
  if (!isOnTurn) return 'hide';
  if (isTurnProcessed) return 'freeze';
  if (isDiceRevealed) return 'reveal';
  return turnId === rolledTurnId ? 'wait' : 'start';
}
