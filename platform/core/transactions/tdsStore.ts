import { createReducer } from '@reduxjs/toolkit';
import { actionTypes as authActionTypes } from '../session/authActions';
import { actionTypes, type setWAlletTdsData, type WalletTdsData } from './tdsActions';

export interface TdsState {
  walletTdsData: WalletTdsData & {
    /** Tax is due, or comes back. */
    liable: boolean;
    loaded: boolean;
  };
}

export const initStoreState: TdsState = {
  walletTdsData: { refund: null, deductions: null, liable: false, loaded: false },
};

export const tdsReducers = createReducer(initStoreState, (builder) =>
  builder
    .addCase(actionTypes.SET_WALLET_TDS_DATA, (_state, { payload }: ReturnType<typeof setWAlletTdsData>) => ({
      walletTdsData: { ...payload, liable: Boolean(payload?.refund || payload?.deductions), loaded: true },
    }))
    .addCase(authActionTypes.LOGOUT_USER_SUCCEEDED, () => initStoreState),
);
