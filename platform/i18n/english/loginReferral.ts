export const loginReferral = {
  label: 'Referral Code',
  subLabel: 'You get Rs %s referral bonus, your friend can earn upto Rs %s',
  placeHolder: 'Enter the referral code',
  applyButton: 'Apply',
  codeApplied: 'Referral Code Applied',
  continueBtnLabel: 'Continue',
  mobileNumber: 'Mobile: +91 ',
  cancelButton: 'Cancel',
};
