import type { Ledger, NewEntry, Purse } from '../ledger/ledger';
import { BATTLE_ENTRY, BATTLE_REFUND } from '../ledger/reasons';

/** Winnings can be withdrawn, so they are spent last. */
const SPENT_IN_ORDER: Purse[] = ['deposit', 'winnings'];

/** Takes the fee from every player, or from none when one cannot pay. In paise. */
export function chargeEntryFee(ledger: Ledger, userIds: number[], fee: number, battleId: string): boolean {
  const entries: NewEntry[] = [];
  for (const userId of userIds) {
    const balances = ledger.balances(userId);
    let due = fee;
    for (const purse of SPENT_IN_ORDER) {
      const part = Math.min(due, balances[purse]);
      if (part > 0) entries.push({ userId, purse, paise: -part, reason: BATTLE_ENTRY, reference: battleId });
      due -= part;
    }
    if (due > 0) return false;
  }
  return ledger.post(...entries);
}

/** Each part goes back to the purse it came from. */
export function returnEntryFees(ledger: Ledger, userIds: number[], battleId: string) {
  const paid = userIds
    .flatMap((userId) => ledger.history(userId))
    .filter(({ reference, reason }) => reference === battleId && reason === BATTLE_ENTRY);
  ledger.post(
    ...paid.map(({ userId, purse, paise }) => ({
      userId,
      purse,
      paise: -paise,
      reason: BATTLE_REFUND,
      reference: battleId,
    })),
  );
}
