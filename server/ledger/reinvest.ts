import type { Ledger } from './ledger';
import { BATTLE_WON, DISCOUNT_CREDITS, REINVESTED } from './reasons';

// After a won battle, the app offers to move the prize from the winnings into the game balance. The player can then no
// longer withdraw it, and gets discount credits in return.

const CREDIT_SHARE = 0.1;

/** The reference of the entries that move the prize. Those of the battle itself have its plain id. */
const referenceOf = (battleId: string) => `CG_${battleId}`;

/** Returns a battle's cash prize, and whether it was already moved. */
function findPrize(ledger: Ledger, userId: number, battleId: string) {
  const entries = ledger.history(userId);
  return {
    isMoved: entries.some(({ reference, reason }) => reference === referenceOf(battleId) && reason === REINVESTED),
    paise:
      entries.find(
        ({ reference, reason, balanceType }) =>
          reference === battleId && reason === BATTLE_WON && balanceType === 'winnings',
      )?.paise ?? 0,
  };
}

/** Returns the credits for moving a battle's prize, in paise; 0 if the player cannot move it. */
export function creditsForReinvesting(ledger: Ledger, userId: number, battleId: string): number {
  const { isMoved, paise } = findPrize(ledger, userId, battleId);
  // The classic wallet has no credits.
  if (isMoved || !ledger.walletSwitchOf(userId) || ledger.balances(userId).winnings < paise) return 0;
  return Math.round(paise * CREDIT_SHARE);
}

/** Moves a battle's prize into the game balance. Returns true if it was moved, now or by an earlier call. */
export function reinvest(ledger: Ledger, userId: number, battleId: string): boolean {
  const { isMoved, paise } = findPrize(ledger, userId, battleId);
  if (isMoved) return true;
  const credits = creditsForReinvesting(ledger, userId, battleId);
  if (credits === 0) return false;
  const reference = referenceOf(battleId);
  return ledger.post(
    { userId, balanceType: 'winnings', paise: -paise, reason: REINVESTED, reference },
    { userId, balanceType: 'game', paise, reason: REINVESTED, reference },
    { userId, balanceType: 'discountCredit', paise: credits, reason: DISCOUNT_CREDITS, reference },
  );
}
