export const prizePool = ({ prizes }: { prizes: readonly number[] }): number =>
  prizes.reduce((sum, prize) => sum + prize, 0);
