import { grossOf } from './gst';
import type { Balances, BalanceType, Ledger, NewEntry } from './ledger';
import { BATTLE_ENTRY, BATTLE_REFUND, TOURNAMENT_ENTRY, TOURNAMENT_REFUND } from './reasons';

/** All amounts in paise. */
export interface EntryTerms {
  fee: number;
  /** The largest part of the fee that the bonus may pay. */
  bonusAllowed?: number;
  /** The largest part of the fee that discount credits may pay. */
  creditsAllowed?: number;
  /** Whether instant cash can pay the fee. */
  extraCash?: boolean;
}

export interface EntryQuote {
  /** What each balance pays. */
  parts: Partial<Record<BalanceType, number>>;
  /** How much the player is short of the fee; 0 if they can pay it. */
  short: number;
  /** In the GST wallet: the deposit that covers the missing amount, tax included. */
  addCashRequired: number;
}

/** Splits an entry fee over the balances, and returns what is missing. The only place that decides who can pay. */
export function quoteEntry(
  balances: Balances,
  { fee, bonusAllowed = 0, creditsAllowed = 0, extraCash = false }: EntryTerms,
): EntryQuote {
  // Winnings can be withdrawn, so they are spent last. The player's own cash is spent before extra cash: a battle paid
  // only with extra cash doesn't count towards the mission for cash battles, and extra cash doesn't count towards the
  // reward of the friend who invited the player.
  const limits: [BalanceType, number][] = [
    ['bonus', bonusAllowed],
    ['discountCredit', creditsAllowed],
    ['deposit', fee],
    ['game', fee],
    ['instantCash', extraCash ? fee : 0],
    ['winnings', fee],
  ];
  const parts: EntryQuote['parts'] = {};
  let short = fee;
  for (const [balanceType, limit] of limits) {
    const part = Math.min(short, limit, balances[balanceType]);
    if (part <= 0) continue;
    parts[balanceType] = part;
    short -= part;
  }
  // The tax in a deposit returns as credits, which then pay what is still allowed.
  const creditsLeft = creditsAllowed - (parts.discountCredit ?? 0);
  return { parts, short, addCashRequired: Math.max(short, grossOf(short - creditsLeft)) };
}

const REASONS = {
  battle: { fee: BATTLE_ENTRY, refund: BATTLE_REFUND },
  tournament: { fee: TOURNAMENT_ENTRY, refund: TOURNAMENT_REFUND },
};

type EntryKind = keyof typeof REASONS;

/** Charges either all players or none. Returns the players who cannot pay: an empty list means that all have paid. */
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
      ([balanceType, part]): NewEntry => ({
        userId,
        balanceType: balanceType as BalanceType,
        paise: -part,
        reason: REASONS[kind].fee,
        reference,
      }),
    ),
  );
  return ledger.post(...entries) ? [] : userIds;
}

/** Refunds what the players have paid for this entry and not got back yet, each part to the balance that paid it. */
export function refundEntryFees(
  ledger: Ledger,
  userIds: readonly number[],
  reference: string,
  kind: EntryKind = 'battle',
) {
  const { fee, refund } = REASONS[kind];
  // Fees are negative entries and refunds positive ones: their negated sum is what is still owed.
  const owed = userIds.flatMap((userId) => {
    const amounts = new Map<BalanceType, number>();
    for (const entry of ledger.history(userId)) {
      if (entry.reference !== reference || ![fee, refund].includes(entry.reason)) continue;
      // The player may have switched to the other wallet since.
      const balanceType = ledger.shownBalanceType(userId, entry.balanceType);
      amounts.set(balanceType, (amounts.get(balanceType) ?? 0) - entry.paise);
    }
    return [...amounts].map(
      ([balanceType, paise]): NewEntry => ({ userId, balanceType, paise, reason: refund, reference }),
    );
  });
  ledger.post(...owed.filter(({ paise }) => paise > 0));
}
