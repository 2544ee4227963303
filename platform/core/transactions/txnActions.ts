export const FETCH_TRANSACTION_LIST = 'TORVEX_FETCH_TRANSACTION_LIST';
export const FETCH_TRANSACTION_LIST_SUCCESS = 'TORVEX_FETCH_TRANSACTION_LIST_SUCCESS';
export const FETCH_TRANSACTION_LIST_FAILURE = 'TORVEX_FETCH_TRANSACTION_LIST_FAILURE';
export const FETCH_WITHDRAWAL_LIST = 'TORVEX_FETCH_WITHDRAWAL_LIST';
export const FETCH_WITHDRAWAL_LIST_SUCCESS = 'TORVEX_FETCH_WITHDRAWAL_LIST_SUCCESS';
export const FETCH_WITHDRAWAL_LIST_FAILURE = 'TORVEX_FETCH_WITHDRAWAL_LIST_FAILURE';
export const HIDE_TDS_INFO_BOX = 'TORVEX_HIDE_TDS_INFO_BOX';

/** Only its number matters to the store; the other fields are for the screens. */
export interface Transaction {
  tx: number;
  [field: string]: unknown;
}

export interface Withdrawal {
  transactionId: number;
  [field: string]: unknown;
}

/** `start` counts entries, not pages: the list's page counter. */
export const fetchTransactionListAction = (
  start: number,
  count: number,
  isLoaderRequire?: boolean,
  withDetails?: boolean,
) => ({ type: FETCH_TRANSACTION_LIST, start, count, isLoaderRequire, withDetails }) as const;

export const fetchWithdrawalListAction = (start: number, limit: number) =>
  ({ type: FETCH_WITHDRAWAL_LIST, start, limit }) as const;

export const transactionListFetched = (response: { data?: Transaction[] }) =>
  ({ type: FETCH_TRANSACTION_LIST_SUCCESS, response }) as const;

export const withdrawalListFetched = (customDetails: { body: { data?: { result?: Withdrawal[] } } }) =>
  ({ type: FETCH_WITHDRAWAL_LIST_SUCCESS, payload: { customDetails } }) as const;
