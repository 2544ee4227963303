import type { Settings } from '../config/settings';
import { inPaise } from '../ledger/ledger';
import type { EntryTerms } from '../ledger/quoteEntry';

/** In rupees. */
interface Entry {
  fee: number;
  bonusAllowed?: number;
  creditsAllowed?: number;
}

/** What an entry costs, and which purses may pay it. */
export const termsOf = ({ fee, bonusAllowed = 0, creditsAllowed = 0 }: Entry, { extraCash }: Settings): EntryTerms => ({
  fee: inPaise(fee),
  bonusAllowed: inPaise(bonusAllowed),
  creditsAllowed: inPaise(creditsAllowed),
  extraCash,
});
