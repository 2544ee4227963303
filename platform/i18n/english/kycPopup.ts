export const kycPopup = {
  header: 'KYC Verification',
  headerInfo: 'One-time check, done in a few minutes',
  title: 'Complete your KYC to continue',
  note: 'Note:',
  disclaimer: 'It may take upto %shrs to process KYC documents. For more details contact us at %s',
  footer: 'Your documents are encrypted and never shared.',
  verifyKyc: 'Verify KYC',
  kycInfo: 'As per government rule, please do KYC to add cash above %s once or %s lifetime',
  kycInfoWithdrawBlocked:
    'Please complete your KYC to withdraw your earnings. Feel free to email us at %brandSupport for any assistance',
  addCashTitle: 'Complete your KYC to add more cash',
  timeTakes: 'Takes less than 2 minutes',
  preventFraud: 'Helps us prevent fraud',
  verifyButton: 'Verify Now',
};
