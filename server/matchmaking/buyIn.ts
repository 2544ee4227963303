import { type Account, KYC } from '../accounts/accounts';
import { inPaise, type Ledger } from '../ledger/ledger';
import { BATTLE_ENTRY, BATTLE_REFUND, TOURNAMENT_ENTRY, TOURNAMENT_REFUND } from '../ledger/reasons';

const ENTRY_REASONS = [BATTLE_ENTRY, BATTLE_REFUND, TOURNAMENT_ENTRY, TOURNAMENT_REFUND];

/** Returns the user's entry fees minus refunds, in paise, and whether they reach the limit for unverified users. */
export function buyInOf(ledger: Ledger, { userId, buyInLimit, kycStatusCode }: Account) {
  const entries = ledger.history(userId).filter(({ reason }) => ENTRY_REASONS.includes(reason));
  const paid = -entries.reduce((sum, { paise }) => sum + paise, 0);
  return { paid, isLimitReached: kycStatusCode !== KYC.verified && paid >= inPaise(buyInLimit) };
}
