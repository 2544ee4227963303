import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { platformState } from '@/platform/core/store/platformState';
import { stringFormatting } from '@/platform/core/utils/texts';
import { validFields } from '@/platform/core/utils/validFields';
import type { AddCashSetup } from './records';

/** Checks before a deposit. Those that may open a dialog return true if they did: the deposit must then stop. */

export type Limits = Pick<AddCashSetup, 'kyc' | 'isAddCashBlocked' | 'showAddCashKyc' | 'showPaymentProof'>;

/** In rupees, for players without KYC. `total` is the limit for all payments ever, `max` what is left of it. */
const LIMITS_MODEL = { perTxnLimit: 0, total: 0, max: 0 };

/** A missing `perTxnLimit` means that single payments are unlimited; a missing `max`, that nothing is left. */
const limitsIn = ({ kyc }: Limits) => ({ total: 0, max: 0, ...validFields(LIMITS_MODEL, kyc) });

/** Returns the limit for players without KYC that the amount reaches, as named in analytics. */
function thresholdReached(limits: Limits, amount: number): string | undefined {
  if (!limits.kyc?.kycRequired) return undefined;
  const { max, total, perTxnLimit = Number.POSITIVE_INFINITY } = limitsIn(limits);
  if (amount >= max) return `ADD_CASH_LIFETIME_THRESHOLD_${total}`;
  return amount >= perTxnLimit ? `ADD_CASH_ONETIME_THRESHOLD_${perTxnLimit}` : undefined;
}

/** Deposits are blocked until the player does KYC. */
const FRAUD = 'FRAUD_ADD_CASH';

/** Returns why KYC is needed for this amount, as named in analytics. */
export const kycCriteria = (limits: Limits, amount: number): string | undefined =>
  thresholdReached(limits, amount) ?? (limits.isAddCashBlocked && limits.showAddCashKyc ? FRAUD : undefined);

/** Unlike `kycCriteria`, ignores whether deposits are blocked. */
export const isKycNeeded = (limits: Limits, amount: number) => thresholdReached(limits, amount) !== undefined;

/** Asks the player to do KYC if this deposit requires it. */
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

/** Staff accounts cannot play for money. `goBack` closes the screen together with the dialog. */
export function blockInternalUser(goBack?: () => void): boolean {
  if (!platformState().authStore.isInternalUser) return false;
  openPlatformDialog('BLOCKED_INFO', goBack && { goBack });
  return true;
}

/** Runs all of the checks above. */
export const showPopups = (limits: Limits, amount: number): boolean =>
  handleKycPopup(limits, amount) || handlePaymentProofPopup(limits) || blockInternalUser();
