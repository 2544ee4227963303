import { COLORS } from '@/platform/core/theme/COLORS';
import { getFormattedAmount, roundTo2 } from '@/platform/core/utils/amounts';
import { languagesJson } from '@/platform/i18n/languagesJson';

export const WALLET_KYC_STATUS_CODE = { NOT_DONE: 0, IN_REVIEW: 2, VERIFIED: 4, REJECTED: 5 } as const;

/** Formats a balance like "1234.50". The wallet shows the currency sign separately. */
export const formattedAmt = (amount?: number): string => getFormattedAmount(roundTo2(amount ?? 0));

/** The parts of the profile that decide whether the player can withdraw winnings. */
export interface KycInfo {
  /** Values of WALLET_KYC_STATUS_CODE: of KYC as a whole, and of the PAN card alone. */
  kycStatusCode?: number;
  panStatus?: number;
  isKycVerified?: boolean;
  /** The player has withdrawn as much as is allowed without KYC. */
  withdrawLimitReached?: boolean;
}

/**
 * False while KYC is in review, unless the PAN card is verified: then only a bank account is in review, and the player
 * may use another one.
 */
export const mayWithdraw = ({ kycStatusCode, panStatus }: KycInfo) =>
  kycStatusCode !== WALLET_KYC_STATUS_CODE.IN_REVIEW || panStatus === WALLET_KYC_STATUS_CODE.VERIFIED;

/** Whether the player must complete KYC before withdrawing more, or wait for its review. */
export const isKycRequired = (kyc: KycInfo) =>
  !mayWithdraw(kyc) || (Boolean(kyc.withdrawLimitReached) && !kyc.isKycVerified);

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
