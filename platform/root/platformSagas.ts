import { watchFetchCashProfileData } from '@/platform/core/profile/watchFetchCashProfileData';
import { watchAuthSagas } from '@/platform/core/session/watchAuthSagas';
import { watchSettings } from '@/platform/core/settings/watchSettings';
import { watchInfluencerLater } from '@/platform/features/affiliate/watchInfluencerLater';
import { watchRedeemBonusLater } from '@/platform/features/offers/bonusCode/watchRedeemBonusLater';
import { watchTxn } from '@/platform/features/transactions/watchTxn';

/** The store's root watcher starts each of them, and starts it again should it fail. */
export const platformSagas = [
  watchAuthSagas,
  watchFetchCashProfileData,
  watchInfluencerLater,
  watchSettings,
  watchRedeemBonusLater,
  watchTxn,
];
