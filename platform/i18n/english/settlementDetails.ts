export const settlementDetails = {
  settleDetails: 'Settlement Details',
  followParticipated: 'Number of Followers Participated',
  cashBuy: 'Cash Buy-In',
  totalAmountFollow: 'Win amount of followers',
  yourCommission: 'Gross Earnings',
  tax: 'Tax Deducted',
  netCommission: 'My Earnings (Net Commission)',
  download: 'Download',
  downReport: 'Download Report',
  viewFollowDetail: 'View Follower Details',
  earnFrom: 'Earnings From %s',
  title: '%s Settlement',
};
