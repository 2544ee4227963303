import { createAction } from '@reduxjs/toolkit';
import { actionWith } from '@/platform/core/store/actionWith';

/** The store uses only `tx`. The other fields are for the screens. */
export interface Transaction {
  tx: number;
  /** The withdrawal that the transaction belongs to, in its current state. */
  withdrawalDetail?: Withdrawal;
  [field: string]: unknown;
}

export interface Withdrawal {
  transactionId: number | string;
  [field: string]: unknown;
}

/** `start` counts entries, not pages. It is the page number in the store. */
export const fetchTransactionListAction = actionWith(
  'TORVEX_FETCH_TRANSACTION_LIST',
  (start: number, count: number, isLoaderRequire?: boolean, withDetails?: boolean) => ({
    start,
    count,
    isLoaderRequire,
    withDetails,
  }),
);

export const fetchWithdrawalListAction = actionWith('TORVEX_FETCH_WITHDRAWAL_LIST', (start: number, limit: number) => ({
  start,
  limit,
}));

export const transactionListFetched = actionWith(
  'TORVEX_FETCH_TRANSACTION_LIST_SUCCESS',
  (response: { data?: Transaction[] }, start: number) => ({ response, start }),
);

export const withdrawalListFetched = createAction(
  'TORVEX_FETCH_WITHDRAWAL_LIST_SUCCESS',
  (customDetails: { body: { data?: { result?: Withdrawal[] } } }, start: number) => ({
    payload: { customDetails, start },
  }),
);

export const transactionListFailed = createAction('TORVEX_FETCH_TRANSACTION_LIST_FAILURE');
export const withdrawalListFailed = createAction<{ error: string }>('TORVEX_FETCH_WITHDRAWAL_LIST_FAILURE');
export const hideTdsInfoBox = createAction('TORVEX_HIDE_TDS_INFO_BOX');
