import { type DiceStep, diceStep } from './diceStep';

const turn = { isOnTurn: true, turnId: 5, isDiceRevealed: false, isTurnProcessed: false };

test.each<[situation: string, inputs: typeof turn, rolledTurnId: number | undefined, step: DiceStep]>([
  ["another player's turn", { ...turn, isOnTurn: false, isDiceRevealed: true }, undefined, 'hide'],
  ["the player's new turn", turn, 4, 'start'],
  ['the app has reconnected before the roll', turn, undefined, 'start'],
  ['the server has rolled', { ...turn, isDiceRevealed: true }, undefined, 'reveal'],
  [
    'the turn is over in the same update as the roll',
    { ...turn, isDiceRevealed: true, isTurnProcessed: true },
    undefined,
    'freeze',
  ],
  ['the flags are reset before the next turn is announced', turn, 5, 'wait'],
])('the step of the die: %s', (_, inputs, rolledTurnId, step) => expect(diceStep(inputs, rolledTurnId)).toBe(step));
