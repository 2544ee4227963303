import { call, put } from 'redux-saga/effects';
import { payloadOf, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { proofOf, verdictOn } from '@/platform/core/http/verdictOn';
import { forEachSession, handleLatest, type Result, type Saga } from '@/platform/core/store/sagaHelpers';
import { validFields } from '@/platform/core/utils/validFields';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { redeemBonusAction, redeemBonusFailed, redeemBonusSucceeded } from './redeemBonusActions';
import { type RedeemReply, redeemBonusApi } from './redeemBonusApi';

/** The number of the outcome. Only 0 is a success. */
const statusOf = (data?: RedeemReply | null) => validFields(0, data?.statusId, 'statusId');

/** Turns the response into a result. Some services leave out a type of 0. */
export function resultOf(reply: Result<typeof redeemBonusApi>) {
  const { verdict } = verdictOn<ServerEnvelope<RedeemReply>>(reply, ({ data }) => proofOf(statusOf(data) === 0));
  const data = payloadOf(reply);
  if (verdict === 'accepted') return redeemBonusSucceeded(data?.amount || 0, data?.['reward-type'] ?? 0);
  if (verdict === 'refused' || statusOf(data)) {
    return redeemBonusFailed(reply.success ? data?.Message : reply.errorMessage, data?.statusId ?? undefined);
  }
  return redeemBonusFailed(languagesJson.getValue('errorMessage', 'notHeardBack'));
}

function* redeemBonus(action: ReturnType<typeof redeemBonusAction>): Saga {
  yield put(resultOf(yield call(redeemBonusApi, action)));
}

export const watchRedeemBonusSagas = () =>
  forEachSession(function* () {
    yield handleLatest(redeemBonusAction, redeemBonus);
  });
