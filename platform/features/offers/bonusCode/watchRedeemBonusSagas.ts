import { call, put } from 'redux-saga/effects';
import { eachSession, type Result, type Saga, serveLatest } from '@/platform/core/store/serve';
import { redeemBonusAction, redeemBonusFailed, redeemBonusSucceeded } from './redeemBonusActions';
import { redeemBonusApi } from './redeemBonusApi';

const REDEEMED = 0;

function* redeemBonus(action: ReturnType<typeof redeemBonusAction>): Saga {
  const result: Result<typeof redeemBonusApi> = yield call(redeemBonusApi, action);
  if (!result.success || !result.body.status?.success) {
    // Without an answer nobody knows whether the code is good: the message speaks of the connection.
    yield put(redeemBonusFailed(result.success ? undefined : result.errorMessage));
    return;
  }
  const { statusId, amount, 'reward-type': redeemType, Message } = result.body.data ?? {};
  const isRedeemed = statusId !== undefined && Number(statusId) === REDEEMED;
  yield put(isRedeemed ? redeemBonusSucceeded(amount || 0, redeemType) : redeemBonusFailed(Message, statusId));
}

export const watchRedeemBonusSagas = () =>
  eachSession(function* () {
    yield serveLatest(redeemBonusAction, redeemBonus);
  });
