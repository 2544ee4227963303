import { KYC_STATUS_CODE } from '@/platform/core/constants';
import { isPaytmBank } from './withdrawalMethods';
import type { BlockFlags, Destination, WithdrawalAccounts } from './withdrawalRecords';

export interface PressFacts {
  accounts: WithdrawalAccounts;
  blocks: BlockFlags;
  destination: Destination;
  isKycVerified: boolean;
  /** The warning of the Paytm bank is switched on, and the player has not just answered it. */
  mayWarnOfPaytm: boolean;
}

type PressOutcome =
  | 'dayLimit'
  | 'blockedUntilKyc'
  | 'blockedUntilProof'
  | 'blocked'
  | 'kyc'
  | 'paytmWarning'
  | 'withdrawAtOnce'
  | 'nextStep';

/** What stands in the way of a withdrawal; the first that does counts. */
export function outcomeOfPress({
  accounts,
  blocks,
  destination,
  isKycVerified,
  mayWarnOfPaytm,
}: PressFacts): PressOutcome {
  const isVerified = (status?: number) => status === KYC_STATUS_CODE.COMPLETED;
  if (accounts.isWithdrawAllowed === false) return 'dayLimit';
  if (blocks.isWithdrawBlocked) {
    if (blocks.showWithdrawKyc) return 'blockedUntilKyc';
    return blocks.showPaymentProof ? 'blockedUntilProof' : 'blocked';
  }
  if (accounts.isKycRequired && !(isKycVerified && isVerified(destination.entry.status))) return 'kyc';
  // All accounts count, not the chosen one: what matters is whether there is another once this bank takes no money.
  const hasOtherBank = accounts.bankAccounts.some(({ ifsc, status }) => !isPaytmBank(ifsc) && isVerified(status));
  if (mayWarnOfPaytm && destination.method === 'bank' && !hasOtherBank) return 'paytmWarning';
  return accounts.isOldFlow ? 'withdrawAtOnce' : 'nextStep';
}
