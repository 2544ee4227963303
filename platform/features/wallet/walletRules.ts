import { COLORS } from '@/platform/core/theme/COLORS';
import { getFormattedAmount, roundTo2 } from '@/platform/core/utils/amounts';
import { languagesJson } from '@/platform/i18n/languagesJson';

export const WALLET_KYC_STATUS_CODE = { NOT_DONE: 0, IN_REVIEW: 2, VERIFIED: 4, REJECTED: 5 } as const;

/** "1234.50": the wallet writes balances without grouping, and the sign apart. */
export const formattedAmt = (amount?: number): string => getFormattedAmount(roundTo2(amount ?? 0));

/** What stands between a player and the winnings. */
export interface KycFacts {
  kycStatusCode?: number;
  panStatus?: number;
  isKycVerified?: boolean;
  withdrawLimitReached?: boolean;
}

/** KYC in review holds the winnings back, but not for a bank account alone: they can go to another one meanwhile. */
export const mayWithdraw = ({ kycStatusCode, panStatus }: KycFacts) =>
  kycStatusCode !== WALLET_KYC_STATUS_CODE.IN_REVIEW || panStatus === WALLET_KYC_STATUS_CODE.VERIFIED;

/** Without KYC only so much can be taken out. */
export const isKycWanted = ({ withdrawLimitReached, isKycVerified }: KycFacts) =>
  Boolean(withdrawLimitReached) && !isKycVerified;

export function getKycMessage(kycStatus?: number): { text: string; color: string } | undefined {
  switch (kycStatus) {
    case WALLET_KYC_STATUS_CODE.IN_REVIEW:
      return { text: languagesJson.getValue('myWallet', 'kycBeingVerified'), color: COLORS.orange5 };
    case WALLET_KYC_STATUS_CODE.REJECTED:
      return { text: languagesJson.getValue('myWallet', 'kycRejected'), color: COLORS.contestRed };
    case WALLET_KYC_STATUS_CODE.NOT_DONE:
      return { text: languagesJson.getValue('myWallet', 'enableInstantWithdrawal'), color: COLORS.orange5 };
    default:
      return undefined;
  }
}
