export const cricketInningTypes = {
  fullMatch: '',
  firstInning: '',
  secondInning: '',
  thirdInning: '',
  fourthInning: '',
  playalong: '',
  unknownInning: '',
  games: '',
};
