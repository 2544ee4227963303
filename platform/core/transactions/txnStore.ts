import { createReducer } from '@reduxjs/toolkit';
import { actionTypes } from '../session/authActions';
import { joinPage } from './joinPage';
import {
  FETCH_TRANSACTION_LIST_SUCCESS,
  FETCH_WITHDRAWAL_LIST_SUCCESS,
  HIDE_TDS_INFO_BOX,
  type Transaction,
  type transactionListFetched,
  type Withdrawal,
  type withdrawalListFetched,
} from './txnActions';

export interface TxnState {
  transactionList: Transaction[];
  withdrawalList: Withdrawal[];
  /** The page numbers count entries: they are where the next page starts. */
  allTransactionPageNumber: number;
  allTransactionPageEnd: boolean;
  withdrawalPageNumber: number;
  withdrawalPageEnd: boolean;
  showTdsInfoBox: boolean;
  routingQueue: never[];
  lastPage: null;
  previousPage: null;
  /** A page of transactions has come. */
  status?: boolean;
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
    .addCase(FETCH_TRANSACTION_LIST_SUCCESS, (state, { response }: ReturnType<typeof transactionListFetched>) => {
      const { list, next, isEnd } = joinPage(
        { list: state.transactionList, next: state.allTransactionPageNumber, isEnd: state.allTransactionPageEnd },
        response.data ?? [],
        ({ tx }) => tx,
      );
      state.transactionList = list;
      state.allTransactionPageNumber = next;
      state.allTransactionPageEnd = isEnd;
      state.status = true;
    })
    .addCase(FETCH_WITHDRAWAL_LIST_SUCCESS, (state, { payload }: ReturnType<typeof withdrawalListFetched>) => {
      const { list, next, isEnd } = joinPage(
        { list: state.withdrawalList, next: state.withdrawalPageNumber, isEnd: state.withdrawalPageEnd },
        payload.customDetails.body.data?.result ?? [],
        ({ transactionId }) => transactionId,
      );
      state.withdrawalList = list;
      state.withdrawalPageNumber = next;
      state.withdrawalPageEnd = isEnd;
    })
    .addCase(HIDE_TDS_INFO_BOX, (state) => {
      state.showTdsInfoBox = false;
    })
    .addCase(actionTypes.LOGOUT_USER_SUCCEEDED, () => initialState),
);
