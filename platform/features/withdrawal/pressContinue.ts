import { KYC_STATUS_CODE } from '@/platform/core/constants';
import { isPaytmBank } from './withdrawalMethods';
import type { BlockFlags, Destination, WithdrawalAccounts } from './withdrawalRecords';

export interface PressContext {
  accounts: WithdrawalAccounts;
  blocks: BlockFlags;
  destination: Destination;
  isKycVerified: boolean;
  /** The warning about the Paytm bank is enabled, and the player has not just responded to it. */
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

/** Returns the first obstacle to the withdrawal, or the next step if there is none. */
export function outcomeOfPress({
  accounts,
  blocks,
  destination,
  isKycVerified,
  mayWarnOfPaytm,
}: PressContext): PressOutcome {
  const isVerified = (status?: number) => status === KYC_STATUS_CODE.COMPLETED;
  if (accounts.isWithdrawAllowed === false) return 'dayLimit';
  if (blocks.isWithdrawBlocked) {
    if (blocks.showWithdrawKyc) return 'blockedUntilKyc';
    return blocks.showPaymentProof ? 'blockedUntilProof' : 'blocked';
  }
  if (accounts.isKycRequired && !(isKycVerified && isVerified(destination.entry.status))) return 'kyc';
  // Checks all accounts, not only the chosen one: the player needs another one once this bank accepts no more money.
  const hasOtherBank = accounts.bankAccounts.some(({ ifsc, status }) => !isPaytmBank(ifsc) && isVerified(status));
  if (mayWarnOfPaytm && destination.method === 'bank' && !hasOtherBank) return 'paytmWarning';
  return accounts.isOldFlow ? 'withdrawAtOnce' : 'nextStep';
}
