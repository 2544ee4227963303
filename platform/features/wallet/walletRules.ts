import { COLORS } from '@/platform/core/theme/COLORS';
import { getFormattedAmount, roundTo2 } from '@/platform/core/utils/amounts';
import { languagesJson } from '@/platform/i18n/languagesJson';

export const WALLET_KYC_STATUS_CODE = { NOT_DONE: 0, IN_REVIEW: 2, VERIFIED: 4, REJECTED: 5 } as const;

/** Formats a balance like "1234.50": without grouping, as the wallet shows the currency sign separately. */
export const formattedAmt = (amount?: number): string => getFormattedAmount(roundTo2(amount ?? 0));

/** What can keep a player from withdrawing the winnings. */
export interface KycInfo {
  kycStatusCode?: number;
  panStatus?: number;
  isKycVerified?: boolean;
  withdrawLimitReached?: boolean;
}

/** KYC in review blocks withdrawals, unless only a bank account is in review: another one can be used meanwhile. */
export const mayWithdraw = ({ kycStatusCode, panStatus }: KycInfo) =>
  kycStatusCode !== WALLET_KYC_STATUS_CODE.IN_REVIEW || panStatus === WALLET_KYC_STATUS_CODE.VERIFIED;

/** Without KYC only a limited amount can be withdrawn. */
export const isKycRequired = ({ withdrawLimitReached, isKycVerified }: KycInfo) =>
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
