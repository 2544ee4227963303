/** What the store says about a player's turn. */
interface DiceInputs {
  isOnTurn: boolean;
  turnId: number;
  isDiceRevealed: boolean;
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
 * `rolledTurnId` is the latest turn in which the server has rolled. It must not start again when the server resets
 * `isDiceRevealed` and `isTurnProcessed`, shortly before it announces the next turn.
 */
export function diceStep(inputs: DiceInputs, rolledTurnId: number | undefined): DiceStep {
  const { isOnTurn, turnId, isDiceRevealed, isTurnProcessed } = inputs;
  if (!isOnTurn) return 'hide';
  if (isTurnProcessed) return 'freeze';
  if (isDiceRevealed) return 'reveal';
  return turnId === rolledTurnId ? 'wait' : 'start';
}
