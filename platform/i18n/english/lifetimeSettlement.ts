export const lifetimeSettlement = {
  totalFollow: 'Total # Followers',
  totalEarning: 'Total Earnings',
  followPaid: '# of Follower who played paid contest',
  overall: 'Overall User Cash Buy In',
  followWin: 'Win Amount of Followers',
  myEarning: 'Gross Earnings',
  tax: 'Tax Deducted',
  netCommission: 'My Earnings (Net Commission)',
  terms: 'Terms and Conditions',
  and: ' and ',
  privacy: 'Privacy Policy',
};
