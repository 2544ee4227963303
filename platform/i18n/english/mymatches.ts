export const mymatches = {
  live: '',
  liveAndUpcoming: '',
  upcoming: '',
  completed: '',
  liveGame: '',
  finished: '',
  joinedText: 'Joined %s Matches ',
};
