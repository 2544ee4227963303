export const formContainer = {
  minCharactersRequired: '(Minimum %s characters required)',
};
