/** What the store says of a player's turn. */
interface DiceInputs {
  isOnTurn: boolean;
  turnId: number;
  isDiceRevealed: boolean;
  isTurnProcessed: boolean;
}

/**
 * "freeze": the turn is over, the face stays. "reveal": the server has rolled. "start": the player may roll.
 * "wait": nothing new.
 */
export type DiceStep = 'hide' | 'freeze' | 'reveal' | 'start' | 'wait';

/**
 * `rolledTurnId` is the latest turn whose die was seen revealed or processed: the server takes its flags back
 * shortly before it names the next turn, and such a turn must not start again.
 */
export function diceStep(inputs: DiceInputs, rolledTurnId: number | undefined): DiceStep {
  const { isOnTurn, turnId, isDiceRevealed, isTurnProcessed } = inputs;
  if (!isOnTurn) return 'hide';
  if (isTurnProcessed) return 'freeze';
  if (isDiceRevealed) return 'reveal';
  return turnId === rolledTurnId ? 'wait' : 'start';
}
