export const withdrawlLocked = {
  heading: 'Withdrawals are not available in the Practice App',
  subHeading1: 'Install our cash app',
  subHeading2: 'to withdraw your winnings',
  getCashApk: 'Get the Cash App',
  now: 'Now',
};
