import { createReducer } from '@reduxjs/toolkit';
import { logoutUserSucceed } from '@/platform/core/session/authActions';
import { mergePage } from './mergePage';
import {
  fetchTransactionListAction,
  fetchWithdrawalListAction,
  hideTdsInfoBox,
  type Transaction,
  transactionListFailed,
  transactionListFetched,
  type Withdrawal,
  withdrawalListFailed,
  withdrawalListFetched,
} from './txnActions';

/** The older history: all its transactions, and withdrawals. Each of the two lists loads page by page. */
interface TxnState {
  transactionList: Transaction[];
  withdrawalList: Withdrawal[];
  /** Despite their names, the two page numbers count entries: each is the index at which the next page starts. */
  allTransactionPageNumber: number;
  allTransactionPageEnd: boolean;
  withdrawalPageNumber: number;
  withdrawalPageEnd: boolean;
  showTdsInfoBox: boolean;
  /** Unused, like the next two fields. */
  routingQueue: never[];
  lastPage: null;
  previousPage: null;
  /** True once a page of transactions was received. */
  status?: boolean;
  /** The last request for a page failed. */
  hasTransactionsFailed?: boolean;
  hasWithdrawalsFailed?: boolean;
  /** A page is loading. */
  areTransactionsLoading?: boolean;
  areWithdrawalsLoading?: boolean;
}

const initialState: TxnState = {
  transactionList: [],
  withdrawalList: [],
  allTransactionPageNumber: 0,
  allTransactionPageEnd: false,
  withdrawalPageNumber: 0,
  withdrawalPageEnd: false,
  showTdsInfoBox: true,
  routingQueue: [],
  lastPage: null,
  previousPage: null,
};

export const txnReducers = createReducer(initialState, (builder) =>
  builder
    .addCase(transactionListFetched, (state, { response, start }) => {
      const { list, next, isEnd } = mergePage(
        { list: state.transactionList, next: state.allTransactionPageNumber, isEnd: state.allTransactionPageEnd },
        // Past the last entry a service may return a string instead of a list.
        Array.isArray(response.data) ? response.data : [],
        start,
        ({ tx }) => tx,
      );
      state.transactionList = list;
      state.allTransactionPageNumber = next;
      state.allTransactionPageEnd = isEnd;
      state.status = true;
      state.hasTransactionsFailed = false;
      state.areTransactionsLoading = false;
    })
    .addCase(withdrawalListFetched, (state, { payload }) => {
      const { list, next, isEnd } = mergePage(
        { list: state.withdrawalList, next: state.withdrawalPageNumber, isEnd: state.withdrawalPageEnd },
        payload.customDetails.body.data?.result ?? [],
        payload.start,
        ({ transactionId }) => transactionId,
      );
      state.withdrawalList = list;
      state.withdrawalPageNumber = next;
      state.withdrawalPageEnd = isEnd;
      state.hasWithdrawalsFailed = false;
      state.areWithdrawalsLoading = false;
    })
    .addCase(fetchTransactionListAction, (state) => {
      state.areTransactionsLoading = true;
    })
    .addCase(fetchWithdrawalListAction, (state) => {
      state.areWithdrawalsLoading = true;
    })
    .addCase(transactionListFailed, (state) => {
      state.hasTransactionsFailed = true;
      state.areTransactionsLoading = false;
    })
    .addCase(withdrawalListFailed, (state) => {
      state.hasWithdrawalsFailed = true;
      state.areWithdrawalsLoading = false;
    })
    .addCase(hideTdsInfoBox, (state) => {
      state.showTdsInfoBox = false;
    })
    .addCase(logoutUserSucceed, () => initialState),
);
