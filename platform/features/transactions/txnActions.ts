import { createAction } from '@reduxjs/toolkit';
import { actionWith } from '@/platform/core/store/actionWith';
import { PAGE_SIZE } from '@/protocol/PAGE_SIZE';

/** An entry of the older history, as received. The store uses only its id, `tx`; `olderRecords.ts` reads the rest. */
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

/** `start` is the first entry's index. `withDetails` adds the state of withdrawals. `isLoaderRequire` has no effect. */
export const fetchTransactionListAction = actionWith(
  'TORVEX_FETCH_TRANSACTION_LIST',
  (start: number, count: number, isLoaderRequire?: boolean, withDetails?: boolean) => ({
    start,
    count,
    isLoaderRequire,
    withDetails,
  }),
);

export const fetchOlderPage = (start: number) => fetchTransactionListAction(start, PAGE_SIZE, true, true);

export const fetchWithdrawalListAction = actionWith('TORVEX_FETCH_WITHDRAWAL_LIST', (start: number, limit: number) => ({
  start,
  limit,
}));

export const transactionListFetched = actionWith(
  'TORVEX_FETCH_TRANSACTION_LIST_SUCCESS',
  (response: { data?: Transaction[] }, start: number) => ({ response, start }),
);

/** `customDetails` is the whole response. */
export const withdrawalListFetched = createAction(
  'TORVEX_FETCH_WITHDRAWAL_LIST_SUCCESS',
  (customDetails: { body: { data?: { result?: Withdrawal[] } } }, start: number) => ({
    payload: { customDetails, start },
  }),
);

export const transactionListFailed = createAction('TORVEX_FETCH_TRANSACTION_LIST_FAILURE');
export const withdrawalListFailed = createAction<{ error: string }>('TORVEX_FETCH_WITHDRAWAL_LIST_FAILURE');
/** Closes the note about tax certificates until the player signs out or the app restarts. */
export const hideTdsInfoBox = createAction('TORVEX_HIDE_TDS_INFO_BOX');
