export const messageContainer = {
  issueNoted: '',
};
