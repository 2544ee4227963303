import { type Balances, rupees } from '../ledger/ledger';

/** The same purses, told three times under three sets of names. */
export function balanceReplies(paise: Balances) {
  const deposit = rupees(paise.deposit);
  const winnings = rupees(paise.winnings);
  const bonus = rupees(paise.bonus);
  const instantCash = rupees(paise.instantCash);
  const discountCredit = rupees(paise.discountCredit);
  const cash = rupees(paise.deposit + paise.winnings);
  const total = rupees(paise.deposit + paise.winnings + paise.bonus + paise.instantCash);
  // Money that can be played with but not taken out.
  const playable = rupees(paise.deposit + paise.instantCash);
  return {
    cashProfile: {
      totalBalance: total,
      cashBalance: cash,
      depositBalance: deposit,
      withdrawBalance: winnings,
      bonusBalance: bonus,
      instantCash,
      discountCreditBalance: discountCredit,
      totalBuyInBalance: rupees(paise.deposit + paise.instantCash + paise.winnings),
      playerGameBalance: playable,
      gameBalance: instantCash,
      addCashBalance: deposit,
      bonusExpAmount: 0,
      instantExpAmt: 0,
    },
    profile: { cshBl: cash, dCBl: deposit, wBl: winnings, bnsBl: bonus, iCBl: instantCash },
    currentBalance: {
      totBl: total,
      cshBl: cash,
      dCBl: deposit,
      wBl: winnings,
      bnsBl: bonus,
      iCBl: instantCash,
      vodBl: discountCredit,
    },
  };
}
