export const cricketInningTypes = {
  fullMatch: 'Full Match',
  firstInning: '1st Innings',
  secondInning: '2nd Innings',
  thirdInning: '3rd Innings',
  fourthInning: '4th Innings',
  playalong: 'Play Along',
  unknownInning: 'Innings',
  games: 'Games',
};
