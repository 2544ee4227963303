export const messageContainer = {
  issueNoted: 'We have noted your concern and\nwe will look into this issue. Thank\nyou for your feedback',
};
