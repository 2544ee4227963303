import type { Ledger, NewEntry, Purse } from './ledger';
import { type EntryTerms, quoteEntry } from './quoteEntry';
import { BATTLE_ENTRY, BATTLE_REFUND, TOURNAMENT_ENTRY, TOURNAMENT_REFUND } from './reasons';

const REASONS = {
  battle: { fee: BATTLE_ENTRY, refund: BATTLE_REFUND },
  tournament: { fee: TOURNAMENT_ENTRY, refund: TOURNAMENT_REFUND },
};

export type EntryKind = keyof typeof REASONS;

/** Takes the fee from every player, or from none. Answers who cannot pay: nobody when all have paid. */
export function chargeEntryFee(
  ledger: Ledger,
  userIds: number[],
  terms: EntryTerms,
  reference: string,
  kind: EntryKind = 'battle',
): number[] {
  const quotes = userIds.map((userId) => ({ userId, ...quoteEntry(ledger.balances(userId), terms) }));
  const unable = quotes.filter(({ short }) => short > 0).map(({ userId }) => userId);
  if (unable.length > 0) return unable;
  const entries = quotes.flatMap(({ userId, parts }) =>
    Object.entries(parts).map(
      ([purse, part]): NewEntry => ({
        userId,
        purse: purse as Purse,
        paise: -part,
        reason: REASONS[kind].fee,
        reference,
      }),
    ),
  );
  return ledger.post(...entries) ? [] : userIds;
}

/** What was paid and not yet returned goes back to the purse it came from, however often it is asked for. */
export function returnEntryFees(
  ledger: Ledger,
  userIds: readonly number[],
  reference: string,
  kind: EntryKind = 'battle',
) {
  const { fee, refund } = REASONS[kind];
  const owed = userIds.flatMap((userId) => {
    const purses = new Map<Purse, number>();
    for (const entry of ledger.history(userId)) {
      if (entry.reference !== reference || ![fee, refund].includes(entry.reason)) continue;
      purses.set(entry.purse, (purses.get(entry.purse) ?? 0) - entry.paise);
    }
    return [...purses].map(([purse, paise]): NewEntry => ({ userId, purse, paise, reason: refund, reference }));
  });
  ledger.post(...owed.filter(({ paise }) => paise > 0));
}
