export const contestList = {
  recommended: 'Recommended',
  retryButtonLabel: 'Retry',
};
