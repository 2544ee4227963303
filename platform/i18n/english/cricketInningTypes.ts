export const cricketInningTypes = {
  fullMatch: 'Full Match',
  firstInning: '1st Inning',
  secondInning: '2nd Inning',
  thirdInning: '3rd Inning',
  fourthInning: '4th Inning',
  playalong: 'Play Along',
  unknownInning: 'Inning',
  games: 'Games',
};
