export const myGames = {
  reportedIssueDescription:
    'We have noted your concern and\nwe will look into this issue. Please check\n your email for further details.',
};
