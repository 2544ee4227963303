import { createReducer } from '@reduxjs/toolkit';
import { logoutUserSucceed } from '@/platform/core/session/authActions';
import { setWAlletTdsData, type WalletTdsData } from './tdsActions';

/** The tax on the balance at the end of the year. */
interface TdsState {
  walletTdsData: WalletTdsData & {
    /** Whether tax is due, was deducted or is refunded. */
    liable: boolean;
    loaded: boolean;
  };
}

export const initStoreState: TdsState = {
  walletTdsData: { refund: null, deductions: null, liable: false, loaded: false },
};

export const tdsReducers = createReducer(initStoreState, (builder) =>
  builder
    .addCase(setWAlletTdsData, (_state, { payload }) => ({
      walletTdsData: { ...payload, liable: Boolean(payload?.refund || payload?.deductions), loaded: true },
    }))
    .addCase(logoutUserSucceed, () => initStoreState),
);
