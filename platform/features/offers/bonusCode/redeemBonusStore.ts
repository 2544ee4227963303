import { createReducer } from '@reduxjs/toolkit';
import { logoutUserSucceed } from '@/platform/core/session/authActions';
import { redeemBonusAction, redeemBonusFailed, redeemBonusSucceeded, resetRedeemBonus } from './redeemBonusActions';

export interface RedeemBonusState {
  /** Stays true after the response, until `resetRedeemBonus`: if it is false earlier, the user has signed out. */
  isRedeemCalling: boolean;
  /** -1: no response yet, 0: refused or unclear, 1: redeemed. */
  isRedeemSuccess: -1 | 0 | 1;
  redeemMessage?: string;
  /** In rupees. */
  redeemAmount: number;
  /** What the code gave (`REDEEM_TYPE` in `redeemCode.ts`) or, after a refusal, the server's `statusId`. */
  redeemType?: number | string;
}

const initialState: RedeemBonusState = {
  isRedeemCalling: false,
  isRedeemSuccess: -1,
  redeemMessage: '',
  redeemAmount: 0,
  redeemType: 0,
};

export const redeemBonusReducers = createReducer(initialState, (builder) =>
  builder
    .addCase(redeemBonusAction, (state) => {
      state.isRedeemCalling = true;
      state.isRedeemSuccess = -1;
    })
    .addCase(redeemBonusSucceeded, (state, { amount, redeemType }) => {
      state.isRedeemSuccess = 1;
      state.redeemAmount = amount;
      state.redeemType = redeemType;
    })
    .addCase(redeemBonusFailed, (state, { message, redeemType }) => {
      state.isRedeemSuccess = 0;
      state.redeemMessage = message;
      state.redeemType = redeemType;
    })
    .addCase(resetRedeemBonus, (state) => {
      state.isRedeemCalling = false;
      state.isRedeemSuccess = -1;
    })
    .addCase(logoutUserSucceed, () => initialState),
);
