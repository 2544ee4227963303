import type { Ledger } from './ledger';
import { BATTLE_WON, DISCOUNT_CREDITS, REINVESTED } from './reasons';

const CREDIT_SHARE = 0.1;

/** The credits that a player gets for playing on with a prize instead of taking it out. In paise. */
export const creditsForReinvesting = (prize: number) => Math.round(prize * CREDIT_SHARE);

/** Moves a battle's prize into play, once. True when it is there, also from an earlier call. */
export function reinvest(ledger: Ledger, userId: number, battleId: string): boolean {
  const reference = `CG_${battleId}`;
  const entries = ledger.history(userId);
  if (entries.some((entry) => entry.reference === reference && entry.reason === REINVESTED)) return true;
  const won = entries.find((entry) => entry.reference === battleId && entry.reason === BATTLE_WON);
  if (!won) return false;
  const { paise } = won;
  return ledger.post(
    { userId, purse: 'winnings', paise: -paise, reason: REINVESTED, reference },
    { userId, purse: 'game', paise, reason: REINVESTED, reference },
    { userId, purse: 'discountCredit', paise: creditsForReinvesting(paise), reason: DISCOUNT_CREDITS, reference },
  );
}
