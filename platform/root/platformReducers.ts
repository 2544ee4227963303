import { dialogReducer } from '@/platform/core/dialogs/dialogReducer';
import { paymentReducers } from '@/platform/core/payments/paymentStore';
import { profileReducers } from '@/platform/core/profile/profileStore';
import { authReducer } from '@/platform/core/session/authStore';
import { splashReducers } from '@/platform/core/settings/settingsStore';
import { influencerReducers } from '@/platform/features/affiliate/influencerStore';
import { updateReducers } from '@/platform/features/appUpdate/updateStore';
import { redeemBonusReducers } from '@/platform/features/offers/bonusCode/redeemBonusStore';
import { tdsReducers } from '@/platform/features/tax/tdsStore';
import { txnReducers } from '@/platform/features/transactions/txnStore';

/**
 * The reducers of the platform's part of the store, which the game combines with its own. `splashStore` has the
 * settings.
 */
export const platformReducers = {
  authStore: authReducer,
  dialog: dialogReducer,
  influencerStore: influencerReducers,
  profileStore: profileReducers,
  splashStore: splashReducers,
  updateStore: updateReducers,
  redeemBonusStore: redeemBonusReducers,
  txnStore: txnReducers,
  paymentStore: paymentReducers,
  tdsStore: tdsReducers,
};

type Slices = { [Slice in keyof typeof platformReducers]: ReturnType<(typeof platformReducers)[Slice]> };

// Adds the slices to the type `PlatformState`. Its own file can't import them, because they import that file.
declare module '@/platform/core/registry/TorvexPlatform' {
  interface PlatformState extends Slices {}
}
