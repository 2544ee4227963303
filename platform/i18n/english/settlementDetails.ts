export const settlementDetails = {
  settleDetails: 'Settlement Details',
  followParticipated: '# Followers participated',
  cashBuy: 'Cash Buy-In',
  totalAmountFollow: 'Total amount played by followers',
  yourCommission: 'Your Commission',
  tax: 'Tax',
  netCommission: 'Net Commission',
  download: 'Download',
  downReport: 'Download Report',
  viewFollowDetail: 'View Follower Details',
  earnFrom: 'Earnings From %s',
  title: '%s Settlement',
};
