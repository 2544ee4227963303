import type { Ledger } from './ledger';
import { BATTLE_WON, DISCOUNT_CREDITS, REINVESTED } from './reasons';

const CREDIT_SHARE = 0.1;

const referenceOf = (battleId: string) => `CG_${battleId}`;

/** A battle's cash prize, and whether it was moved already. */
function prizeOf(ledger: Ledger, userId: number, battleId: string) {
  const entries = ledger.history(userId);
  return {
    isMoved: entries.some(({ reference, reason }) => reference === referenceOf(battleId) && reason === REINVESTED),
    paise:
      entries.find(
        ({ reference, reason, purse }) => reference === battleId && reason === BATTLE_WON && purse === 'winnings',
      )?.paise ?? 0,
  };
}

/** The credits that a player gets for playing on with a prize instead of taking it out, in paise; 0 without an offer. */
export function creditsForReinvesting(ledger: Ledger, userId: number, battleId: string): number {
  const { isMoved, paise } = prizeOf(ledger, userId, battleId);
  // The classic wallet knows no credits.
  if (isMoved || !ledger.walletSwitchOf(userId) || ledger.balances(userId).winnings < paise) return 0;
  return Math.round(paise * CREDIT_SHARE);
}

/** Moves a battle's prize into play, once. True when it is there, also from an earlier call. */
export function reinvest(ledger: Ledger, userId: number, battleId: string): boolean {
  const { isMoved, paise } = prizeOf(ledger, userId, battleId);
  if (isMoved) return true;
  const credits = creditsForReinvesting(ledger, userId, battleId);
  if (credits === 0) return false;
  const reference = referenceOf(battleId);
  return ledger.post(
    { userId, purse: 'winnings', paise: -paise, reason: REINVESTED, reference },
    { userId, purse: 'game', paise, reason: REINVESTED, reference },
    { userId, purse: 'discountCredit', paise: credits, reason: DISCOUNT_CREDITS, reference },
  );
}
