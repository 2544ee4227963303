/** Returns the sum of all prizes of a battle or tournament. */
export const prizePool = ({ prizes }: { prizes: readonly number[] }): number =>
  prizes.reduce((sum, prize) => sum + prize, 0);
