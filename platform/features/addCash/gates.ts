import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { platformState } from '@/platform/core/store/platformState';
import { stringFormatting } from '@/platform/core/utils/texts';
import { validFields } from '@/platform/core/utils/validFields';
import type { AddCashSetup } from './records';

/** Conditions that keep a player from adding cash. Each check only opens a dialog that explains the reason. */

export type Limits = Pick<AddCashSetup, 'kyc' | 'isAddCashBlocked' | 'showAddCashKyc' | 'showPaymentProof'>;

const LIMITS = { perTxnLimit: 0, total: 0, max: 0 };

/** Without `perTxnLimit`, single payments are unlimited. Without `max`, nothing is left of the lifetime limit. */
const limitsIn = ({ kyc }: Limits) => ({ total: 0, max: 0, ...validFields(LIMITS, kyc) });

/** Returns the name of the limit that the amount reaches. */
function thresholdReached(limits: Limits, amount: number): string | undefined {
  if (!limits.kyc?.kycRequired) return undefined;
  const { max, total, perTxnLimit = Number.POSITIVE_INFINITY } = limitsIn(limits);
  if (amount >= max) return `ADD_CASH_LIFETIME_THRESHOLD_${total}`;
  return amount >= perTxnLimit ? `ADD_CASH_ONETIME_THRESHOLD_${perTxnLimit}` : undefined;
}

/** Returns why KYC is needed for this amount, as named in analytics. */
export const kycCriteria = (limits: Limits, amount: number): string | undefined =>
  thresholdReached(limits, amount) ?? (limits.isAddCashBlocked && limits.showAddCashKyc ? FRAUD : undefined);
const FRAUD = 'FRAUD_ADD_CASH';

export const isKycNeeded = (limits: Limits, amount: number) => thresholdReached(limits, amount) !== undefined;

/** Returns true if it has opened the dialog. */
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

/** Internal accounts cannot play for cash. `goBack` closes the screen together with the dialog. */
export function blockInternalUser(goBack?: () => void): boolean {
  if (!platformState().authStore.isInternalUser) return false;
  openPlatformDialog('BLOCKED_INFO', goBack && { goBack });
  return true;
}

/** Runs all checks before an order is created. Returns true if one has opened a dialog. */
export const showPopups = (limits: Limits, amount: number): boolean =>
  handleKycPopup(limits, amount) || handlePaymentProofPopup(limits) || blockInternalUser();
