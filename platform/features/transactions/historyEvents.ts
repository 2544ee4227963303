import { eventNames } from '@/platform/core/analytics/eventNames';
import { sendCTEvent } from '@/platform/core/analytics/sendCTEvent';
import { trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';
import { platformState } from '@/platform/core/store/platformState';
import { parseTime } from '@/platform/core/utils/dates';
import type { TransactionRecord } from './historyCalls';
import { gameNameOf } from './transactionTable';

const TransactionsEvents = eventNames('analytics', {
  MPF_DOWNLOAD_REPORT_CLICK: 'MPF_DOWNLOAD_REPORT_CLICK',
  MPF_REQUEST_REPORT_CLICK: 'MPF_REQUEST_REPORT_CLICK',
  MPF_REQUEST_REPORT_SUCCESS_MODAL: 'MPF_REQUEST_REPORT_SUCCESS_MODAL',
  MPF_TXN_TAB_CLICK: 'MPF_TXN_TAB_CLICK',
  MPF_ALL_TXN_SCREEN_LOAD: 'MPF_ALL_TXN_SCREEN_LOAD',
  MPF_TXN_DETAIL_SCREEN_LOAD: 'MPF_TXN_DETAIL_SCREEN_LOAD',
  MPF_TXN_FILTER_CLICK: 'MPF_TXN_FILTER_CLICK',
  MPF_TXN_INVOICE_SCREEN_LOAD: 'MPF_TXN_INVOICE_SCREEN_LOAD',
  MPF_TXN_INVOICE_SCREEN_DETAILS: 'MPF_TXN_INVOICE_SCREEN_DETAILS',
  MPF_TXN_INVOICE_CLICK: 'MPF_TXN_INVOICE_CLICK',
  MPF_TXN_INVOICE_DETAILS_LOAD: 'MPF_TXN_INVOICE_DETAILS_LOAD',
  MPF_TXN_INVOICE_DETAILS_DLOAD_CLICK: 'MPF_TXN_INVOICE_DETAILS_DLOAD_CLICK',
  MPF_TXN_INVOICE_DETAILS_DLOAD_CLICK_RESPONSE: 'MPF_TXN_INVOICE_DETAILS_DLOAD_CLICK_RESPONSE',
  MPF_TXN_INVOICE_DETAILS_DLOAD_RESPONSE: 'MPF_TXN_INVOICE_DETAILS_DLOAD_RESPONSE',
  MPF_CREDIT_NOTE_DLOAD_CLICK: 'MPF_CREDIT_NOTE_DLOAD_CLICK',
  MPF_CREDIT_NOTE_DLOAD_CLICK_RESPONSE: 'MPF_CREDIT_NOTE_DLOAD_CLICK_RESPONSE',
  MPF_GST_WITHDRAWAL_SUCCESS_STATUS: 'MPF_GST_WITHDRAWAL_SUCCESS_STATUS',
});

const CT_EVENTS = eventNames('engagement', {
  ALL_TRANSACTIONS_LOAD: 'CT_ALL_TRANSACTIONS_LOAD',
  WITHDRAWAL_TRANSACTIONS_LOAD: 'CT_WITHDRAWAL_TRANSACTIONS_LOAD',
  GST_WITHDRAWAL_STATUS_SUCCESS: 'CT_GST_WITHDRAWAL_STATUS_SUCCESS',
});

/** Tracks an event of the history with its own properties. */
export const trackTransactionEvent = (
  event: keyof typeof TransactionsEvents,
  properties: Record<string, unknown> = {},
) => trackAnalyticsEvent('TRANSACTIONS', TransactionsEvents[event], properties);

export const successOrFailure = (isSuccess: boolean) => (isSuccess ? 'success' : 'failure');

/** Returns an invoice's date, time and game. In `invoiceDate` January is 0, as existing analytics reports expect. */
export function invoiceProperties({ txnTime, gameId }: TransactionRecord) {
  const time = new Date(parseTime(txnTime) ?? 0);
  return {
    invoiceDate: `${time.getDate()}/${time.getMonth()}/${time.getFullYear()}`,
    invoiceTime: `${time.getHours()}:${time.getMinutes()}`,
    invoiceType: gameNameOf(gameId),
  };
}

/** Tracks that a transaction's details were opened. `route` is where from: a value of TRANSACTION_DETAILS_ROUTE. */
export const detailsLoaded = (transactionType: string | undefined, route: string | undefined, isSuccess = true) =>
  trackTransactionEvent('MPF_TXN_DETAIL_SCREEN_LOAD', { status: successOrFailure(isSuccess), transactionType, route });

/** Tracks that the older history, or its tab of withdrawals, was opened. Adds the player's balances. */
export function olderListShown(event: 'ALL_TRANSACTIONS_LOAD' | 'WITHDRAWAL_TRANSACTIONS_LOAD') {
  const { withdrawableBalance: winnings, depositBalance, bonusBalance, instantCash } = platformState().profileStore;
  sendCTEvent(CT_EVENTS[event], { winnings, deposit: depositBalance, bonus: bonusBalance, instantCash });
}

/** Tracks the status of a withdrawal whose details were opened. Without a status, it counts as failed to load. */
export function withdrawalShown(parentRoute: string | undefined, withdrawal_status?: string) {
  const properties = {
    source: parentRoute === 'All Transactions' ? 'all_trnxs' : 'direct',
    API_status: successOrFailure(withdrawal_status !== undefined),
    ...(withdrawal_status && { withdrawal_status }),
  };
  trackTransactionEvent('MPF_GST_WITHDRAWAL_SUCCESS_STATUS', properties);
  sendCTEvent(CT_EVENTS.GST_WITHDRAWAL_STATUS_SUCCESS, properties);
}
