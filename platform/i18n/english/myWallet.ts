export const myWallet = {
  totalBalance: 'Total Balance',
  totalBalanceGst: 'Total Buy-in Balance',
  allTxn: 'All Transactions',
  cashBalance: 'CASH BALANCE',
  discountCredits: 'Discount Credits',
  discountCreditsDesc:
    'Discount Credits are rewards that you get on %brandName when you add cash or take part in offers. They reduce what you pay as Buy-In, expire on the date shown with them and cannot be withdrawn.',
  deposit: 'Deposit',
  winnings: 'Winnings',
  viewHistory: 'View History',
  playerGameBalance: 'Player Game Balance',
  playerGameBalanceDesc:
    'Discount Credits are rewards that you get on %brandName when you add cash or take part in offers. They reduce what you pay as Buy-In, expire on the date shown with them and cannot be withdrawn.',
  withdrawableBalance: 'Withdrawal Balance',
  withdrawableBalanceDesc:
    'Discount Credits are rewards that you get on %brandName when you add cash or take part in offers. They reduce what you pay as Buy-In, expire on the date shown with them and cannot be withdrawn.',
  all: 'All Transactions',
  addCash: 'Add Cash',
  withdraw: 'Withdraw',
  secureMessage: '100% Secure',
  secureMessageGst: '100% Safe & Secure',
  rewards: 'REWARDS',
  bonus: 'Bonus',
  extraCash: 'Extra Cash',
  kycRejected: 'Your KYC was rejected, try again.',
  kycBeingVerified: 'Your KYC is being verified, this may take up to few hours.',
  enableInstantWithdrawal: 'Enable instant withdrawal by verifying KYC.',
  minWithdrawAmount: 'Min Withdrawal',
  depositQuestion: 'What is Deposit?',
  depositDesc:
    'Cash that you add on %brandName will be shown in deposit balance to play any cash game. However, you cannot withdraw directly from the deposit.',
  winningQuestion: 'What is Winnings?',
  winningDesc:
    'All your winnings will be shown here. You can use your winning amount to play any cash games. You can withdraw your winnings anytime.',
  winningDescFree: 'All your winnings will be shown here. You can use your winning amount to play any cash games.',
  bonusQuestion: 'What is Bonus Cash?',
  bonusDesc:
    'Bonus is a reward that you can use to pay a part of the Buy-In on %brandName. It expires 10 days after it is credited and cannot be withdrawn.',
  extraCashQuestion: 'What is Extra Cash?',
  extraCashDesc:
    'Extra Cash is similar to deposit cash and can be used to play any cash game. However, it expires after 3 days and cannot be withdrawn.',
  okayButton: 'Okay',
};
