export const kycPopup = {
  header: '',
  headerInfo: '',
  title: '',
  note: '',
  disclaimer: 'It may take upto %shrs to process KYC documents. For more details contact us at %s',
  footer: '',
  verifyKyc: '',
  kycInfo: 'As per government rule, please do KYC to add cash above %s once or %s lifetime',
  kycInfoWithdrawBlocked:
    'Please complete your KYC to withdraw your earnings. Feel free to email us at %brandSupport for any assistance',
  addCashTitle: '',
  timeTakes: '',
  preventFraud: '',
  verifyButton: '',
};
