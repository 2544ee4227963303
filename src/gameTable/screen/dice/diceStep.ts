/** The store's data about a player's turn. */
interface DiceInputs {
  isOnTurn: boolean;
  turnId: number;
  isDiceRevealed: boolean;
  isTurnProcessed: boolean;
}

/**
 * "hide": it is another player's turn. "freeze": the turn is over and the face stays visible. "reveal": the server has
 * rolled. "start": the player may roll. "wait": nothing has changed.
 */
export type DiceStep = 'hide' | 'freeze' | 'reveal' | 'start' | 'wait';

/**
 * `rolledTurnId` is the latest turn whose die was revealed or processed. The server resets these flags shortly before
 * it announces the next turn, and the old turn must not start again because of that.
 */
export function diceStep(inputs: DiceInputs, rolledTurnId: number | undefined): DiceStep {
  const { isOnTurn, turnId, isDiceRevealed, isTurnProcessed } = inputs;
  if (!isOnTurn) return 'hide';
  if (isTurnProcessed) return 'freeze';
  if (isDiceRevealed) return 'reveal';
  return turnId === rolledTurnId ? 'wait' : 'start';
}
