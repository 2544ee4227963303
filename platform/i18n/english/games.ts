export const games = {
  registration: '',
  tournament: '',
  tournamentEnded: '',
  registrationEnded: '',
  contestJoined: '',
  gameOver: '',
  playAgain: '',
  gameOverInfo: '',
  leaderboardText: '',
  liveGameText: '',
  howToPlay: '',
};
