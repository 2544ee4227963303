/*
 * Puts the platform's reducers under the keys by which selectors find their state, and derives the
 * type of that state from the same object. A reducer added here therefore appears in
 * `PlatformState` without a second edit, while renaming a key breaks each selector that reads it.
 */
import { influencerReducers } from '../affiliate/influencerStore';
import { redeemBonusReducers } from '../bonusCode/redeemBonusStore';
import { dialogReducer } from '../dialogs/dialog';
import { paymentReducers } from '../payments/paymentStore';
import { profileReducers } from '../profile/profileStore';
import { authReducer } from '../session/authStore';
import { splashReducers } from '../settings/splashStore';
import { tdsReducers } from '../transactions/tdsStore';
import { txnReducers } from '../transactions/txnStore';
import { updateReducers } from '../updates/updateStore';

/** The platform's part of the app's one store. */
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

/**
 * Declaration merging adds the slices to the interface that `TorvexPlatform` exports, so that
 * module needs no import of the reducers.
 */
declare module '../registry/TorvexPlatform' {
  interface PlatformState extends Slices {}
}
