export const myGamesData = {
  winnings: '',
  refund: '',
  battle: '',
  game: '',
  entryfee: '',
  tournament: '',
  infoMessage: '',
  infoMessageFantasy: '',
};
