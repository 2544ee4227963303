import { type Balances, rupees } from '../ledger/ledger';

/** The same purses, told three times under three sets of names. `extraCash`: instant cash may pay an entry. */
export function balanceReplies(paise: Balances, extraCash: boolean) {
  const winnings = rupees(paise.winnings);
  const bonus = rupees(paise.bonus);
  const instantCash = rupees(paise.instantCash);
  const discountCredit = rupees(paise.discountCredit);
  // Cash to play with that cannot be taken out. An entry counts it, so moved winnings are in it.
  const deposit = rupees(paise.deposit + paise.game);
  const cash = rupees(paise.deposit + paise.game + paise.winnings);
  const total = rupees(paise.deposit + paise.game + paise.winnings + paise.bonus + paise.instantCash);
  const gameBalance = paise.game + (extraCash ? paise.instantCash : 0);
  const playable = paise.deposit + gameBalance;
  return {
    cashProfile: {
      totalBalance: total,
      cashBalance: cash,
      depositBalance: deposit,
      withdrawBalance: winnings,
      bonusBalance: bonus,
      instantCash,
      discountCreditBalance: discountCredit,
      totalBuyInBalance: rupees(playable + paise.winnings + paise.discountCredit),
      playerGameBalance: rupees(playable),
      gameBalance: rupees(gameBalance),
      addCashBalance: rupees(paise.deposit),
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
