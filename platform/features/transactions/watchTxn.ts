import { call, put } from 'redux-saga/effects';
import { acceptedBody } from '@/platform/core/http/ApiCall';
import { eachSession, type Result, type Saga, serveEach, serveLatest } from '@/platform/core/store/serve';
import {
  fetchTransactionListAction,
  fetchWithdrawalListAction,
  transactionListFailed,
  transactionListFetched,
  withdrawalListFailed,
  withdrawalListFetched,
} from './txnActions';
import { getTransactionsList, getWithdrawalList } from './txnCalls';

function* fetchTransactions(action: ReturnType<typeof fetchTransactionListAction>): Saga {
  const result: Result<typeof getTransactionsList> = yield call(getTransactionsList, action);
  const body = acceptedBody(result);
  if (body) yield put(transactionListFetched(body, action.start));
  else yield put(transactionListFailed());
}

function* fetchWithdrawals(action: ReturnType<typeof fetchWithdrawalListAction>): Saga {
  const result: Result<typeof getWithdrawalList> = yield call(getWithdrawalList, action);
  if (result.success && result.body.data?.result) yield put(withdrawalListFetched(result, action.start));
  else yield put(withdrawalListFailed({ error: 'Something went wrong' }));
}

/** Transactions and withdrawals. */
export const watchTxn = () =>
  eachSession(function* () {
    yield serveEach(fetchTransactionListAction, fetchTransactions);
    yield serveLatest(fetchWithdrawalListAction, fetchWithdrawals);
  });
