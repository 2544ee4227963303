import { getDeviceId } from '@/platform/core/deviceUtils/deviceQueries';
import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { forgetLocationCheck } from '@/platform/core/location/forgetLocationCheck';
import { navigate } from '@/platform/core/navigation';
import { refreshMoney } from '@/platform/core/profile/money';
import { platformState } from '@/platform/core/store/platformState';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import {
  type ConfirmedAmounts,
  type CreationResult,
  createWithdrawalRequest,
  postUserDeviceInfo,
  type WithdrawalRequestBody,
} from './calls';
import { requestAnswered, requestFailed } from './events';
import { showKycPopup } from './popups';
import { reloadAccounts } from './returnToWithdrawal';
import { type ChosenWithdrawal, setWithdrawal, withdrawalInProgress } from './withdrawalInProgress';
import { KYC_REQUIRED_ON_THE_FLY } from './withdrawalMethods';
import { type Destination, withdrawalModes } from './withdrawalRecords';

function destinationFields({ method, entry }: Destination) {
  if (method === 'upi') return { paymentMode: withdrawalModes.upi, vpa: entry.upiHandle };
  const { name, accountNumber, ifsc } = entry;
  return { paymentMode: withdrawalModes.bank, fullName: name, accountNumber, ifsc };
}

export const requestBody = (
  { destination }: ChosenWithdrawal,
  { amount, id, totalWithdrawalAmount, offerType }: ConfirmedAmounts,
): WithdrawalRequestBody => ({
  amount,
  isAccountVerificationCompForKycMandatory: true,
  id,
  totalWithdrawalAmount,
  offerType,
  ...destinationFields(destination),
});

/** Requests the withdrawal in progress, only once. The withdraw screen shows the result. */
export async function createWithdrawRequest(confirmed: ConfirmedAmounts) {
  const withdrawal = withdrawalInProgress();
  if (withdrawal.state !== 'choosing') return;
  const { chosen } = withdrawal;
  // Staff accounts cannot withdraw.
  if (platformState().authStore.isInternalUser) {
    openPlatformDialog('BLOCKED_INFO');
    return;
  }
  const sending = { state: 'sending', chosen } as const;
  setWithdrawal(sending);
  const body = requestBody(chosen, confirmed);
  const response = await createWithdrawalRequest(body);
  // The user has signed out meanwhile, which has cleared the withdrawal.
  if (withdrawalInProgress() !== sending) return;
  requestAnswered(chosen, confirmed, response);
  // Refresh after a refusal too, as the form may have shown an outdated balance.
  void refreshMoney();
  if (response.outcome === 'created') {
    setWithdrawal({ state: 'created', chosen, result: response.result });
    const { method } = chosen.destination;
    // Fraud detection expects the method's name as `paymentMode`, and its number as `s`.
    void postUserDeviceInfo(await getDeviceId(), { ...body, paymentMode: method, s: body.paymentMode });
  } else {
    setWithdrawal({ state: response.outcome === 'unclear' ? 'unclear' : 'none' });
    if (response.outcome !== 'refused') return;
    forgetLocationCheck();
    showRefusal(chosen, response);
    // Reload the accounts, so that the form takes the reason for the refusal into account.
    reloadAccounts();
  }
}

function showRefusal(
  { destination, ...context }: ChosenWithdrawal,
  { errorCode, errorMessage }: Extract<CreationResult, { outcome: 'refused' }>,
) {
  if (errorCode && KYC_REQUIRED_ON_THE_FLY.includes(errorCode)) {
    showKycPopup({ ...context, status: destination.entry.status, errorCode, text: errorMessage });
    return;
  }
  const message = errorMessage || languagesJson.getValue('withdrawCashNew', 'withdrawalError');
  showToastMessage(message);
  requestFailed(message);
}

/**
 * Requests the withdrawal that the player has confirmed, and returns to the withdraw screen, which shows the result.
 */
export function confirmWithdrawal(confirmed: ConfirmedAmounts) {
  void createWithdrawRequest(confirmed);
  const keepParams = true;
  navigate('WithdrawCash', undefined, keepParams);
}
