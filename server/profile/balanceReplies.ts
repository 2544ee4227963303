import { type Balances, rupees } from '../ledger/ledger';

interface Wallet {
  /** Instant cash may pay an entry. */
  extraCash: boolean;
  /** The older wallet, which shows the bonus and instant cash and counts them in. */
  isClassic: boolean;
}

/** The same purses, told three times under three sets of names. */
export function balanceReplies(paise: Balances, { extraCash, isClassic }: Wallet) {
  const winnings = rupees(paise.winnings);
  const bonus = rupees(paise.bonus);
  const instantCash = rupees(paise.instantCash);
  const discountCredit = rupees(paise.discountCredit);
  // Cash to play with that cannot be taken out. An entry counts it, so moved winnings are in it.
  const deposit = rupees(paise.deposit + paise.game);
  const cash = rupees(paise.deposit + paise.game + paise.winnings);
  const gameBalance = paise.game + (extraCash ? paise.instantCash : 0);
  const playable = paise.deposit + gameBalance;
  const totalBuyIn = rupees(playable + paise.winnings + paise.discountCredit);
  // The lobby's header shows the same sum as the wallet that it leads to.
  const total = isClassic
    ? rupees(paise.deposit + paise.game + paise.winnings + paise.bonus + paise.instantCash)
    : totalBuyIn;
  return {
    cashProfile: {
      totalBalance: total,
      cashBalance: cash,
      depositBalance: deposit,
      withdrawBalance: winnings,
      bonusBalance: bonus,
      instantCash,
      discountCreditBalance: discountCredit,
      totalBuyInBalance: totalBuyIn,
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
