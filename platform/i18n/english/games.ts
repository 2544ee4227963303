export const games = {
  registration: 'Registration',
  tournament: 'Tournament',
  tournamentEnded: 'Tournament ended',
  registrationEnded: 'Registration ended',
  contestJoined: 'You have joined this tournament',
  gameOver: 'Game Over',
  playAgain: 'Play Again',
  gameOverInfo: 'Results will be announced once the tournament ends.',
  leaderboardText: 'Leaderboard',
  liveGameText: 'Live',
  howToPlay: 'How to Play',
};
