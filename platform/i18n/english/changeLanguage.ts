export const changeLanguage = {
  changeLanguageButtonLabel: 'SAVE CHANGES',
  info: '',
  getStarted: '',
  selectYourLanguage: '',
  pleaseSelectOneLanguage: '',
};
