export const addEmail = {
  linkAccount: '',
  linkEmailFullMessage: '',
  added: '',
};
