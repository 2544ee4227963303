import { call, put } from 'redux-saga/effects';
import { payloadOf, type ServerEnvelope } from '@/platform/core/http/ApiCall';
import { proofOf, verdictOn } from '@/platform/core/http/verdictOn';
import { forEachSession, handleLatest, type Result, type Saga } from '@/platform/core/store/sagaHelpers';
import { validFields } from '@/platform/core/utils/validFields';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { redeemBonusAction, redeemBonusFailed, redeemBonusSucceeded } from './redeemBonusActions';
import { type RedeemReply, redeemBonusApi } from './redeemBonusApi';

/** Returns the server's number for the outcome: 0 if the bonus code was redeemed, any other if it was refused. */
const statusOf = (data?: RedeemReply | null) => validFields(0, data?.statusId, 'statusId');

export function resultAction(reply: Result<typeof redeemBonusApi>) {
  // A response can report success although nothing was redeemed. Only the number 0 proves it.
  const { verdict } = verdictOn<ServerEnvelope<RedeemReply>>(reply, ({ data }) => proofOf(statusOf(data) === 0));
  const data = payloadOf(reply);
  // A missing type means 0, because some services leave out zeros.
  if (verdict === 'accepted') return redeemBonusSucceeded(data?.amount || 0, data?.['reward-type'] ?? 0);
  if (verdict === 'refused' || statusOf(data)) {
    return redeemBonusFailed(reply.success ? data?.Message : reply.errorMessage, data?.statusId ?? undefined);
  }
  // The code may have been redeemed. This text asks the player to check their balance.
  return redeemBonusFailed(languagesJson.getValue('errorMessage', 'notHeardBack'));
}

function* redeemBonus(action: ReturnType<typeof redeemBonusAction>): Saga {
  yield put(resultAction(yield call(redeemBonusApi, action)));
}

export const watchRedeemBonusSagas = () =>
  forEachSession(function* () {
    yield handleLatest(redeemBonusAction, redeemBonus);
  });
