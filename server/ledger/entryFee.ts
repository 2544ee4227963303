import { grossOf } from './gst';
import type { Balances, Ledger, NewEntry, Purse } from './ledger';
import { BATTLE_ENTRY, BATTLE_REFUND, TOURNAMENT_ENTRY, TOURNAMENT_REFUND } from './reasons';

/** All in paise. */
export interface EntryTerms {
  fee: number;
  /** The most of the fee that the bonus may pay. */
  bonusAllowed?: number;
  /** The most of the fee that discount credits may pay. */
  creditsAllowed?: number;
  /** Whether instant cash counts as cash. */
  extraCash?: boolean;
}

export interface EntryQuote {
  /** What each purse pays. */
  parts: Partial<Record<Purse, number>>;
  /** What the player lacks; 0 when the entry can be paid. */
  short: number;
  /** What to add to cover it, tax included. */
  addCashRequired: number;
}

/** Who pays an entry, and what is missing: everything that judges a purse asks here. */
export function quoteEntry(
  balances: Balances,
  { fee, bonusAllowed = 0, creditsAllowed = 0, extraCash = false }: EntryTerms,
): EntryQuote {
  // Winnings can be withdrawn, so they are spent last. The player's own cash goes before a gift of extra cash: only that
  // counts for missions and for the friend who has invited the player.
  const limits: [Purse, number][] = [
    ['bonus', bonusAllowed],
    ['discountCredit', creditsAllowed],
    ['deposit', fee],
    ['game', fee],
    ['instantCash', extraCash ? fee : 0],
    ['winnings', fee],
  ];
  const parts: EntryQuote['parts'] = {};
  let short = fee;
  for (const [purse, limit] of limits) {
    const part = Math.min(short, limit, balances[purse]);
    if (part <= 0) continue;
    parts[purse] = part;
    short -= part;
  }
  return { parts, short, addCashRequired: grossOf(short) };
}

const REASONS = {
  battle: { fee: BATTLE_ENTRY, refund: BATTLE_REFUND },
  tournament: { fee: TOURNAMENT_ENTRY, refund: TOURNAMENT_REFUND },
};

type EntryKind = keyof typeof REASONS;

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

/** What was paid and not yet returned goes back to its purse, however often it is asked for. */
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
      // The wallet may have changed in between.
      const purse = ledger.shownPurse(userId, entry.purse);
      purses.set(purse, (purses.get(purse) ?? 0) - entry.paise);
    }
    return [...purses].map(([purse, paise]): NewEntry => ({ userId, purse, paise, reason: refund, reference }));
  });
  ledger.post(...owed.filter(({ paise }) => paise > 0));
}
