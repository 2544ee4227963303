import { watchFetchCashProfileData } from '@/platform/core/profile/watchFetchCashProfileData';
import { watchAuthSagas } from '@/platform/core/session/watchAuthSagas';
import { watchSettings } from '@/platform/core/settings/watchSettings';
import { lazyInfluencerWatcher } from '@/platform/features/affiliate/lazyInfluencerWatcher';
import { lazyRedeemBonusWatcher } from '@/platform/features/offers/bonusCode/lazyRedeemBonusWatcher';
import { watchTxn } from '@/platform/features/transactions/watchTxn';

/** The root saga starts each of these, and restarts it if it fails. */
export const platformSagas = [
  watchAuthSagas,
  watchFetchCashProfileData,
  lazyInfluencerWatcher,
  watchSettings,
  lazyRedeemBonusWatcher,
  watchTxn,
];
