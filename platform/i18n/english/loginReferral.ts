export const loginReferral = {
  label: '',
  subLabel: 'You get Rs %s referral bonus, your friend can earn upto Rs %s',
  placeHolder: '',
  applyButton: '',
  codeApplied: '',
  continueBtnLabel: '',
  mobileNumber: '',
  cancelButton: '',
};
