export const tdsNoData = {
  playGame: 'Play Game',
  noEntries: 'No TDS entries yet.',
  tdsApplicableOnWithdrawals: 'TDS will only be applicable on withdrawals or at the end of financial year.',
};
