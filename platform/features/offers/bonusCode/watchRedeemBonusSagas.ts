import { call, put } from 'redux-saga/effects';
import { eachSession, type Result, type Saga, serveLatest } from '@/platform/core/store/serve';
import { fitted } from '@/platform/core/utils/fitted';
import { redeemBonusAction, redeemBonusFailed, redeemBonusSucceeded } from './redeemBonusActions';
import { type RedeemReply, redeemBonusApi } from './redeemBonusApi';

const REDEEMED = 0;

/** What the server has made of the code. Some services leave out a type of 0. */
export function resultOf({ statusId, amount, 'reward-type': redeemType, Message }: RedeemReply) {
  const isRedeemed = fitted(0, statusId) === REDEEMED;
  return isRedeemed
    ? redeemBonusSucceeded(amount || 0, redeemType ?? 0)
    : redeemBonusFailed(Message, statusId ?? undefined);
}

function* redeemBonus(action: ReturnType<typeof redeemBonusAction>): Saga {
  const result: Result<typeof redeemBonusApi> = yield call(redeemBonusApi, action);
  if (!result.success || !result.body.status?.success) {
    // Without an answer nobody knows whether the code is good: the message speaks of the connection.
    yield put(redeemBonusFailed(result.success ? undefined : result.errorMessage));
    return;
  }
  yield put(resultOf(result.body.data ?? {}));
}

export const watchRedeemBonusSagas = () =>
  eachSession(function* () {
    yield serveLatest(redeemBonusAction, redeemBonus);
  });
