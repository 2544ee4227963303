export const changeLanguage = {
  changeLanguageButtonLabel: 'SAVE CHANGES',
  info: 'You can change the language anytime from your profile.',
  getStarted: 'Get Started',
  selectYourLanguage: 'Select your language',
  pleaseSelectOneLanguage: 'Please select a language',
};
