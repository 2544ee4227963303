export const myGames = {
  reportedIssueDescription: '',
};
