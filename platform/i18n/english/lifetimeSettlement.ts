export const lifetimeSettlement = {
  totalFollow: 'Total # Followers',
  totalEarning: 'Total Earnings',
  followPaid: '# of Follower who played paid contest',
  overall: 'Overall',
  followWin: "Followers' Winnings",
  myEarning: 'My Earnings',
  tax: 'Tax',
  netCommission: 'Net Commission',
  terms: 'Terms and Conditions',
  and: ' and ',
  privacy: 'Privacy Policy',
};
