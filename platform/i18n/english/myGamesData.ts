export const myGamesData = {
  winnings: 'Winnings',
  refund: 'Refund',
  battle: 'Battle',
  game: 'Game',
  entryfee: 'Buy-In',
  tournament: 'Tournament',
  infoMessage: 'You can view games played in the last 3 months',
  infoMessageFantasy: 'You can view contests joined in the last 3 months',
};
