import { failureOf, isAccepted } from '@/platform/core/http/ApiCall';
import { currentSession } from '@/platform/core/http/sessionExpiry';
import { refreshMoney } from '@/platform/core/profile/money';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { cancelWithdrawalRequest, getWithdrawDetailsById } from '@/platform/features/withdrawal/calls';
import { detailsReported } from '@/platform/features/withdrawal/events';
import type { WithdrawalRecord } from '@/platform/features/withdrawal/withdrawalRecords';
import { PAGE_SIZE } from './joinPage';
import { fetchTransactionListAction, fetchWithdrawalListAction } from './txnActions';

/** One of the failed ones. */
export const CANCELLED = 7;

/** What the older history has kept tells of it as well. */
function renewLists() {
  const store = TorvexPlatform.getStoreInstance();
  store?.dispatch(fetchTransactionListAction(0, PAGE_SIZE, true, true));
  store?.dispatch(fetchWithdrawalListAction(0, PAGE_SIZE));
}

/** Asks for the money back, and says why when there is none. Answers how the withdrawal stands then, if that is known. */
export async function cancelWithdrawal(withdrawal: WithdrawalRecord): Promise<WithdrawalRecord | undefined> {
  const session = currentSession();
  const reply = await cancelWithdrawalRequest(withdrawal.transactionId);
  // It may be cancelled and only the answer lost, or the bank may have been quicker.
  const told = await getWithdrawDetailsById(withdrawal.transactionId);
  if (session !== currentSession()) return undefined;
  // The record may follow later than the reply.
  const now = isAccepted(reply) ? { ...(told ?? withdrawal), transactionStatusId: CANCELLED } : told;
  if (now?.transactionStatusId === CANCELLED) {
    detailsReported('WITHDRAWAL_CANCEL', withdrawal);
    void refreshMoney();
    renewLists();
  } else showToastMessage(failureOf(reply));
  return now;
}
