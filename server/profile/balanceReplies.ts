import { type Balances, rupees } from '../ledger/ledger';

interface Wallet {
  /** Whether instant cash can pay an entry fee. */
  extraCash: boolean;
  /** The classic wallet shows the bonus and instant cash, and includes them in the total. */
  isClassic: boolean;
}

/** Returns the same balances in three formats, each with its own field names. */
export function balanceReplies(paise: Balances, { extraCash, isClassic }: Wallet) {
  const winnings = rupees(paise.winnings);
  const bonus = rupees(paise.bonus);
  const instantCash = rupees(paise.instantCash);
  const discountCredit = rupees(paise.discountCredit);
  // Cash that cannot be withdrawn. Includes winnings moved back into play, since they can pay an entry fee.
  const deposit = rupees(paise.deposit + paise.game);
  const cash = rupees(paise.deposit + paise.game + paise.winnings);
  const gameBalance = paise.game + (extraCash ? paise.instantCash : 0);
  const playable = paise.deposit + gameBalance;
  const totalBuyIn = rupees(playable + paise.winnings + paise.discountCredit);
  // The lobby's header shows the same total as the wallet that it opens.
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
