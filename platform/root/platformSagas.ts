import { watchFetchCashProfileData } from '@/platform/core/profile/watchFetchCashProfileData';
import { watchAuthSagas } from '@/platform/core/session/watchAuthSagas';
import { watchSettings } from '@/platform/core/settings/watchSettings';
import { lazyInfluencerWatcher } from '@/platform/features/affiliate/lazyInfluencerWatcher';
import { lazyRedeemBonusWatcher } from '@/platform/features/offers/bonusCode/lazyRedeemBonusWatcher';
import { watchTxn } from '@/platform/features/transactions/watchTxn';

/**
 * The platform's sagas, each of which waits for the actions of one feature. The game's root saga runs them, and restarts
 * one that fails.
 */
export const platformSagas = [
  watchAuthSagas,
  watchFetchCashProfileData,
  lazyInfluencerWatcher,
  watchSettings,
  lazyRedeemBonusWatcher,
  watchTxn,
];
