import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { platformState } from '@/platform/core/store/platformState';
import { fitted } from '@/platform/core/utils/fitted';
import { stringFormatting } from '@/platform/core/utils/texts';
import type { AddCashSetup } from './records';

/** What keeps a player from adding cash. Each opens a dialog that says why, and changes nothing else. */

export type Limits = Pick<AddCashSetup, 'kyc' | 'isAddCashBlocked' | 'showAddCashKyc' | 'showPaymentProof'>;

const LIMITS = { perTxnLimit: 0, total: 0, max: 0 };

/** A single payment without a limit has none; of a total whose rest is not told nothing is left. */
const limitsIn = ({ kyc }: Limits) => ({ total: 0, max: 0, ...fitted(LIMITS, kyc) });

/** Which of them the amount reaches. */
function thresholdReached(limits: Limits, amount: number): string | undefined {
  if (!limits.kyc?.kycRequired) return undefined;
  const { max, total, perTxnLimit = Number.POSITIVE_INFINITY } = limitsIn(limits);
  if (amount >= max) return `ADD_CASH_LIFETIME_THRESHOLD_${total}`;
  return amount >= perTxnLimit ? `ADD_CASH_ONETIME_THRESHOLD_${perTxnLimit}` : undefined;
}

/** Why KYC is due for this amount, as the reports call it. */
export const kycCriteria = (limits: Limits, amount: number): string | undefined =>
  thresholdReached(limits, amount) ?? (limits.isAddCashBlocked && limits.showAddCashKyc ? FRAUD : undefined);
const FRAUD = 'FRAUD_ADD_CASH';

export const isKycNeeded = (limits: Limits, amount: number) => thresholdReached(limits, amount) !== undefined;

/** True when it has opened the dialog. */
export function handleKycPopup(limits: Limits, amount: number): boolean {
  const criteria = kycCriteria(limits, amount);
  if (!criteria) return false;
  const { splashStore, profileStore, authStore } = platformState();
  const { info } = splashStore.kycModalInfo as { info?: { default?: string; addCashBlocked?: string } };
  const { perTxnLimit, total, max } = limitsIn(limits);
  const message =
    criteria === FRAUD
      ? stringFormatting(info?.addCashBlocked, [total])
      : stringFormatting(info?.default, [perTxnLimit ?? total, total]);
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
