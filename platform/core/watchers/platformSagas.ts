import { watchAuthSagas } from './watchAuthSagas';
import { watchFetchCashProfileData } from './watchFetchCashProfileData';
import { watchInfluencerForm } from './watchInfluencerForm';
import { watchRedeemBonusSagas } from './watchRedeemBonusSagas';
import { watchSplashSaga } from './watchSplashSaga';
import { watchTxn } from './watchTxn';

/** The store's root watcher starts each of them, and starts it again should it fail. */
export const platformSagas = [
  watchAuthSagas,
  watchFetchCashProfileData,
  watchInfluencerForm,
  watchSplashSaga,
  watchRedeemBonusSagas,
  watchTxn,
];
