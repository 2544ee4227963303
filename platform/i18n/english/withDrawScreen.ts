export const withDrawScreen = {
  allTransactions: 'All Transactions',
  withdrawlTransactions: 'Withdrawal Transactions',
  cancelRequest: 'Cancel Request',
  withdrawalHistory: 'Withdrawal History',
  subHeader: 'Available balance to withdraw',
  withdrawCond:
    '%s withdrawal transaction(s) in a day allowed. Current request can be canceled from All transactions section below, until withdrawal processing is initiated.',
  withdrawOptions: 'Withdrawal options to optimize TDS',
  tdsApplicable: 'TDS applicable',
  continueWith: 'Continue with',
  requestedAmt: 'Requested amount',
};
