import { watchInfluencerForm } from '../affiliate/watchInfluencerForm';
import { watchRedeemBonusSagas } from '../bonusCode/watchRedeemBonusSagas';
import { watchFetchCashProfileData } from '../profile/watchFetchCashProfileData';
import { watchAuthSagas } from '../session/watchAuthSagas';
import { watchSplashSaga } from '../settings/watchSplashSaga';
import { watchTxn } from '../transactions/watchTxn';

/** The store's root watcher starts each of them, and starts it again should it fail. */
export const platformSagas = [
  watchAuthSagas,
  watchFetchCashProfileData,
  watchInfluencerForm,
  watchSplashSaga,
  watchRedeemBonusSagas,
  watchTxn,
];
