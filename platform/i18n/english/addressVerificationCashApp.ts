export const addressVerificationCashApp = {
  uploadPanTitle: '',
  uploadPanSub: '',
  takeMe: '',
  verify: '',
  verifyUsing: '',
  progress: '',
  failed: '',
};
