export const policyUpdates = {
  popupTitleText: '',
  popupInfoText: '',
  acceptBtnText: '',
  acceptErrorText: '',
};
