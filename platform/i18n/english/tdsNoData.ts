export const tdsNoData = {
  playGame: 'Play Game',
  noEntries: 'No TDS entries yet',
  tdsApplicableOnWithdrawals: 'TDS is applicable only on withdrawals of net winnings',
};
