/** Everything that the winners of a battle or a tournament get together. */
export const prizePool = ({ prizes }: { prizes: readonly number[] }): number =>
  prizes.reduce((sum, prize) => sum + prize, 0);
