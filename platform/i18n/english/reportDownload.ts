export const reportDownload = {
  selectReport: '',
  txnReport: '',
  tdsCertificates: '',
  verifyEmail: '',
};
