export const settlementDetails = {
  settleDetails: '',
  followParticipated: '',
  cashBuy: '',
  totalAmountFollow: '',
  yourCommission: '',
  tax: '',
  netCommission: '',
  download: '',
  downReport: '',
  viewFollowDetail: '',
  earnFrom: 'Earnings From %s',
  title: '%s Settlement',
};
