import { type Account, KYC } from '../accounts/accounts';
import { inPaise, type Ledger } from '../ledger/ledger';
import { BATTLE_ENTRY, BATTLE_REFUND, TOURNAMENT_ENTRY, TOURNAMENT_REFUND } from '../ledger/reasons';

const ENTRIES = [BATTLE_ENTRY, BATTLE_REFUND, TOURNAMENT_ENTRY, TOURNAMENT_REFUND];

/** What the user has paid for games so far, in paise, and whether that is all without proof of identity. */
export function buyInOf(ledger: Ledger, { userId, buyInLimit, kycStatusCode }: Account) {
  const entries = ledger.history(userId).filter(({ reason }) => ENTRIES.includes(reason));
  const paid = -entries.reduce((sum, { paise }) => sum + paise, 0);
  return { paid, isReached: kycStatusCode !== KYC.verified && paid >= inPaise(buyInLimit) };
}
