import { grossOf } from './gst';
import type { Balances, Purse } from './ledger';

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
  // Winnings can be withdrawn, so they are spent last.
  const limits: [Purse, number][] = [
    ['bonus', bonusAllowed],
    ['discountCredit', creditsAllowed],
    ['instantCash', extraCash ? fee : 0],
    ['deposit', fee],
    ['game', fee],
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
