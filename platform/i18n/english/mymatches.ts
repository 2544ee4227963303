export const mymatches = {
  live: 'Live',
  liveAndUpcoming: 'Live/Upcoming',
  upcoming: 'Upcoming',
  completed: 'Completed',
  liveGame: 'Live Games',
  finished: 'Finished',
  joinedText: 'Joined %s Matches ',
};
