import { createReducer } from '@reduxjs/toolkit';
import { logoutUserSucceed } from '@/platform/core/session/authActions';
import { redeemBonusAction, redeemBonusFailed, redeemBonusSucceeded, resetRedeemBonus } from './redeemBonusActions';

export interface RedeemBonusState {
  /** From the request until the screen resets it, also once the answer is there. */
  isRedeemCalling: boolean;
  /** -1: no answer yet, 0: refused, 1: redeemed. */
  isRedeemSuccess: -1 | 0 | 1;
  redeemMessage?: string;
  redeemAmount: number;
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
