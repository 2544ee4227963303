export const withDrawScreen = {
  allTransactions: '',
  withdrawlTransactions: '',
  cancelRequest: '',
  withdrawalHistory: '',
  subHeader: '',
  withdrawCond:
    '%s withdrawal transaction(s) in a day allowed. Current request can be canceled from All transactions section below, until withdrawal processing is initiated.',
  withdrawOptions: '',
  tdsApplicable: '',
  continueWith: '',
  requestedAmt: '',
};
