import { authReducer } from './authStore';
import { dialogReducer } from './dialog';
import { influencerReducers } from './influencerStore';
import { paymentReducers } from './paymentStore';
import { profileReducers } from './profileStore';
import { redeemBonusReducers } from './redeemBonusStore';
import { splashReducers } from './splashStore';
import { tdsReducers } from './tdsStore';
import { txnReducers } from './txnStore';
import { updateReducers } from './updateStore';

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

export type PlatformState = {
  [Slice in keyof typeof platformReducers]: ReturnType<(typeof platformReducers)[Slice]>;
};
