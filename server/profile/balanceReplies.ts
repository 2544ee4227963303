import { type Balances, rupees } from '../ledger/ledger';

interface WalletSettings {
  /** Whether instant cash can pay an entry fee. */
  isInstantCashPlayable: boolean;
  /** The classic wallet shows the bonus and instant cash, and includes them in the total. */
  isClassic: boolean;
}

/** Returns the balances as the app's three balance calls contain them, each with its own field names. In rupees. */
export function balanceReplies(paise: Balances, { isInstantCashPlayable, isClassic }: WalletSettings) {
  const winnings = rupees(paise.winnings);
  const bonus = rupees(paise.bonus);
  const instantCash = rupees(paise.instantCash);
  const discountCredit = rupees(paise.discountCredit);
  // `paise.game` holds winnings that were moved back into play. Like deposits, they cannot be withdrawn.
  const depositAndGame = rupees(paise.deposit + paise.game);
  const cash = rupees(paise.deposit + paise.game + paise.winnings);
  // Three totals of what can pay entry fees: each includes the one before it.
  const gameBalance = paise.game + (isInstantCashPlayable ? paise.instantCash : 0);
  const playableWithoutWinnings = paise.deposit + gameBalance;
  const totalBuyIn = rupees(playableWithoutWinnings + paise.winnings + paise.discountCredit);
  // The total in the player's wallet. With the GST wallet, the lobby's header shows it, too.
  const total = isClassic
    ? rupees(paise.deposit + paise.game + paise.winnings + paise.bonus + paise.instantCash)
    : totalBuyIn;
  return {
    cashProfile: {
      totalBalance: total,
      cashBalance: cash,
      depositBalance: depositAndGame,
      withdrawBalance: winnings,
      bonusBalance: bonus,
      instantCash,
      discountCreditBalance: discountCredit,
      totalBuyInBalance: totalBuyIn,
      playerGameBalance: rupees(playableWithoutWinnings),
      gameBalance: rupees(gameBalance),
      addCashBalance: rupees(paise.deposit),
      bonusExpAmount: 0,
      instantExpAmt: 0,
    },
    profile: { cshBl: cash, dCBl: depositAndGame, wBl: winnings, bnsBl: bonus, iCBl: instantCash },
    currentBalance: {
      totBl: total,
      cshBl: cash,
      dCBl: depositAndGame,
      wBl: winnings,
      bnsBl: bonus,
      iCBl: instantCash,
      vodBl: discountCredit,
    },
  };
}
