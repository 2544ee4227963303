export const tdsNoData = {
  playGame: '',
  noEntries: '',
  tdsApplicableOnWithdrawals: '',
};
