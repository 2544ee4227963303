import { KYC_STATUS_CODE } from '@/platform/core/constants';
import { isPaytmBank } from './withdrawalMethods';
import type { BlockFlags, Destination, WithdrawalAccounts } from './withdrawalRecords';

export interface PressContext {
  accounts: WithdrawalAccounts;
  blocks: BlockFlags;
  destination: Destination;
  isKycVerified: boolean;
  /** Whether the warning about the Paytm bank is enabled and the player has not just chosen "Withdraw" in it. */
  mayWarnOfPaytm: boolean;
}

type PressOutcome =
  /** The player has already withdrawn today. */
  | 'dayLimit'
  /**
   * The server has blocked the player's withdrawals: until KYC, until a proof of payment, or until support lifts it.
   */
  | 'blockedUntilKyc'
  | 'blockedUntilProof'
  | 'blocked'
  /** The server requires KYC, and the player or the chosen account is not verified yet. */
  | 'kyc'
  | 'paytmWarning'
  /** The server has chosen the old flow, which has no confirmation. */
  | 'withdrawAtOnce'
  | 'nextStep';

/**
 * Returns what happens when the player presses "Continue" on the withdraw screen: the first obstacle, or the next step.
 */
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
  // The Paytm bank will soon accept no more money. That only matters to players without an account at another bank.
  const hasOtherBank = accounts.bankAccounts.some(({ ifsc, status }) => !isPaytmBank(ifsc) && isVerified(status));
  if (mayWarnOfPaytm && destination.method === 'bank' && !hasOtherBank) return 'paytmWarning';
  return accounts.isOldFlow ? 'withdrawAtOnce' : 'nextStep';
}
