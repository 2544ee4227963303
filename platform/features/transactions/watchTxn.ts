import { call, put } from 'redux-saga/effects';
import { acceptedBody } from '@/platform/core/http/ApiCall';
import { forEachSession, handleEvery, handleLatest, type Result, type Saga } from '@/platform/core/store/sagaHelpers';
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
  // `success` only stands for the HTTP status. The response counts if it contains a list, whatever its own status says.
  if (result.success && result.body.data?.result) yield put(withdrawalListFetched(result, action.start));
  else yield put(withdrawalListFailed({ error: 'Something went wrong' }));
}

/** Loads pages of the older history into the store. A request for withdrawals replaces the one before. */
export const watchTxn = () =>
  forEachSession(function* () {
    yield handleEvery(fetchTransactionListAction, fetchTransactions);
    yield handleLatest(fetchWithdrawalListAction, fetchWithdrawals);
  });
