export const policyUpdates = {
  popupTitleText: 'To serve you better, we have updated the following platform policies',
  popupInfoText: 'Your continued use of the app signifies your acceptance of the revised Platform Policies.',
  acceptBtnText: 'Continue',
  acceptErrorText: 'Something went wrong. Please try again!',
};
