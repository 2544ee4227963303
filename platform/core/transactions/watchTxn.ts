import { call, put } from 'redux-saga/effects';
import { eachSession, type Result, type Saga, serveEach, serveLatest } from '../store/serve';
import {
  FETCH_TRANSACTION_LIST,
  FETCH_TRANSACTION_LIST_FAILURE,
  FETCH_WITHDRAWAL_LIST,
  FETCH_WITHDRAWAL_LIST_FAILURE,
  type fetchTransactionListAction,
  type fetchWithdrawalListAction,
  transactionListFetched,
  withdrawalListFetched,
} from './txnActions';
import { getTransactionsList, getWithdrawalList } from './txnCalls';

function* fetchTransactions(action: ReturnType<typeof fetchTransactionListAction>): Saga {
  const result: Result<typeof getTransactionsList> = yield call(getTransactionsList, action);
  if (result.success && result.body.status?.success) yield put(transactionListFetched(result.body));
  else yield put({ type: FETCH_TRANSACTION_LIST_FAILURE });
}

function* fetchWithdrawals(action: ReturnType<typeof fetchWithdrawalListAction>): Saga {
  const result: Result<typeof getWithdrawalList> = yield call(getWithdrawalList, action);
  if (result.success && result.body.data?.result) yield put(withdrawalListFetched(result));
  else yield put({ type: FETCH_WITHDRAWAL_LIST_FAILURE, payload: { error: 'Something went wrong' } });
}

/** Transactions and withdrawals. */
export const watchTxn = () =>
  eachSession(function* () {
    yield serveEach(FETCH_TRANSACTION_LIST, fetchTransactions);
    yield serveLatest(FETCH_WITHDRAWAL_LIST, fetchWithdrawals);
  });
