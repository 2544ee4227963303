/** Asks a new player to roll the die. Idle: nobody is guided yet. */
export const DiceWalkthroughController = {
  isWalkthroughActive: (): boolean => false,
  onSelfTurn() {},
  completeWalkthrough() {},
};
