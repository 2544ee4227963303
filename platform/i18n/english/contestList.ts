export const contestList = {
  recommended: '',
};
