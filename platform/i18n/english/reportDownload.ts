export const reportDownload = {
  selectReport: 'Select the report to download',
  txnReport: 'Transaction Reports',
  tdsCertificates: 'TDS Certificates',
  verifyEmail: 'Verify Email',
};
