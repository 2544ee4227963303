export const contestList = {
  recommended: 'Recommended',
};
