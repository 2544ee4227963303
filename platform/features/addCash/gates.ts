import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { platformState } from '@/platform/core/store/platformState';
import { stringFormatting } from '@/platform/core/utils/texts';
import type { AddCashSetup } from './records';

/** What keeps a player from adding cash. Each opens a dialog that says why, and changes nothing else. */

export type Limits = Pick<AddCashSetup, 'kyc' | 'isAddCashBlocked' | 'showAddCashKyc' | 'showPaymentProof'>;

/** Why KYC is due for this amount, as the reports call it. */
export function kycCriteria({ kyc, isAddCashBlocked, showAddCashKyc }: Limits, amount: number): string | undefined {
  if (kyc?.kycRequired && amount >= kyc.max) return `ADD_CASH_LIFETIME_THRESHOLD_${kyc.total}`;
  if (kyc?.kycRequired && amount >= kyc.perTxnLimit) return `ADD_CASH_ONETIME_THRESHOLD_${kyc.perTxnLimit}`;
  return isAddCashBlocked && showAddCashKyc ? FRAUD : undefined;
}
const FRAUD = 'FRAUD_ADD_CASH';

export const isKycNeeded = ({ kyc }: Limits, amount: number) =>
  Boolean(kyc?.kycRequired && (amount >= kyc.max || amount >= kyc.perTxnLimit));

/** True when it has opened the dialog. */
export function handleKycPopup(limits: Limits, amount: number): boolean {
  const criteria = kycCriteria(limits, amount);
  if (!criteria) return false;
  const { splashStore, profileStore, authStore } = platformState();
  const { info } = splashStore.kycModalInfo as { info?: { default?: string; addCashBlocked?: string } };
  const { perTxnLimit = 0, total = 0, max = 0 } = limits.kyc ?? {};
  const message =
    criteria === FRAUD
      ? stringFormatting(info?.addCashBlocked, [total])
      : stringFormatting(info?.default, [perTxnLimit, total]);
  openPlatformDialog('POPUP_KYC', {
    limitText: message,
    data: { userId: authStore.userId },
    trackingProps: {
      popupRoute: 'ADD_CASH',
      message,
      criteria,
      intentDeposit: amount,
      lifetimetotalDeposit: total - max,
      perTxnLimit,
      depositBalance: profileStore.depositBalance,
    },
  });
  return true;
}

function handlePaymentProofPopup({ isAddCashBlocked, showPaymentProof }: Limits): boolean {
  if (!isAddCashBlocked || !showPaymentProof) return false;
  const { userId } = platformState().authStore;
  openPlatformDialog('POPUP_PAYMENT_PROOF', { paymentProofModalType: 'addCashBlocked', data: { userId } });
  return true;
}

/** An internal account takes no part in cash play. `goBack` leaves the screen with the dialog. */
export function blockInternalUser(goBack?: () => void): boolean {
  if (!platformState().authStore.isInternalUser) return false;
  openPlatformDialog('BLOCKED_INFO', goBack && { goBack });
  return true;
}

/** Before an order is made. */
export const showPopups = (limits: Limits, amount: number): boolean =>
  handleKycPopup(limits, amount) || handlePaymentProofPopup(limits) || blockInternalUser();
