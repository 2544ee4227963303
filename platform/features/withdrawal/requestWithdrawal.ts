import { getDeviceId } from '@/platform/core/deviceUtils/deviceQueries';
import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { navigate } from '@/platform/core/navigation';
import { refreshMoney } from '@/platform/core/profile/money';
import { platformState } from '@/platform/core/store/platformState';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import {
  type AgreedFigures,
  type CreationAnswer,
  createWithdrawalRequest,
  postUserDeviceInfo,
  type WithdrawalRequestBody,
} from './calls';
import { requestAnswered, requestFailed } from './events';
import { showKycPopup } from './popups';
import { lookAtAccountsAgain } from './returnToWithdrawal';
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
  { amount, id, totalWithdrawalAmount, offerType }: AgreedFigures,
): WithdrawalRequestBody => ({
  amount,
  isAccountVerificationCompForKycMandatory: true,
  id,
  totalWithdrawalAmount,
  offerType,
  ...destinationFields(destination),
});

/** Sends the withdrawal that is being made, once. What comes of it is shown by the withdraw screen. */
export async function createWithdrawRequest(figures: AgreedFigures) {
  const withdrawal = withdrawalInProgress();
  if (withdrawal.state !== 'choosing') return;
  const { chosen } = withdrawal;
  if (platformState().authStore.isInternalUser) {
    openPlatformDialog('BLOCKED_INFO');
    return;
  }
  const sending = { state: 'sending', chosen } as const;
  setWithdrawal(sending);
  const body = requestBody(chosen, figures);
  const answer = await createWithdrawalRequest(body);
  // The user has signed out meanwhile.
  if (withdrawalInProgress() !== sending) return;
  requestAnswered(chosen, figures, answer);
  // Also after a refusal: the balance may have been another than the form showed.
  void refreshMoney();
  if (answer.outcome === 'created') {
    setWithdrawal({ state: 'created', chosen, result: answer.result });
    const { method } = chosen.destination;
    void postUserDeviceInfo(await getDeviceId(), { ...body, paymentMode: method, s: body.paymentMode });
  } else {
    setWithdrawal({ state: answer.outcome === 'unclear' ? 'unclear' : 'none' });
    if (answer.outcome !== 'refused') return;
    tellRefusal(chosen, answer);
    // What the refusal says, the form should know as well.
    lookAtAccountsAgain();
  }
}

function tellRefusal(
  { destination, ...situation }: ChosenWithdrawal,
  { errorCode, errorMessage }: Extract<CreationAnswer, { outcome: 'refused' }>,
) {
  if (errorCode && KYC_REQUIRED_ON_THE_FLY.includes(errorCode)) {
    showKycPopup({ ...situation, status: destination.entry.status, errorCode, text: errorMessage });
    return;
  }
  const message = errorMessage || languagesJson.getValue('withdrawCashNew', 'withdrawalError');
  showToastMessage(message);
  requestFailed(message);
}

/** The player's last word. The withdraw screen shows what comes of it. */
export function confirmWithdrawal(figures: AgreedFigures) {
  void createWithdrawRequest(figures);
  navigate('WithdrawCash', undefined, true);
}
