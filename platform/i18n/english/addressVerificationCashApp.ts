export const addressVerificationCashApp = {
  uploadPanTitle: 'Upload your PAN first',
  uploadPanSub: 'We match your address with your PAN, so please verify your PAN card before you continue.',
  takeMe: 'Take me there',
  verify: 'Verify Address',
  verifyUsing: 'Verify using',
  progress: 'IN PROGRESS',
  failed: 'FAILED',
};
