export const duplicateUser = {
  missions: 'Please verify KYC to unlock these features.',
  myEarning: 'Please complete your KYC verification to check your referral earnings.',
  refer: 'Complete KYC to avail the referral\nbenefits.',
  redeemBonus: 'You are not eligible to redeem bonus. Please complete your KYC verification to avail offers.',
  leaderBoard: 'Complete KYC to see your rank and win leaderboard prizes.',
  addCash: 'Complete KYC to avail the add cash\nbenefits.',
};
