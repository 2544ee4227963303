import { createReducer } from '@reduxjs/toolkit';
import { actionTypes } from '../session/authActions';
import {
  REDEEM_BONUS,
  REDEEM_BONUS_FAILURE,
  REDEEM_BONUS_SUCCESS,
  RESET_REDEEM_BONUS,
  type redeemBonusFailed,
  type redeemBonusSucceeded,
} from './redeemBonusActions';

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
    .addCase(REDEEM_BONUS, (state) => {
      state.isRedeemCalling = true;
      state.isRedeemSuccess = -1;
    })
    .addCase(REDEEM_BONUS_SUCCESS, (state, { amount, redeemType }: ReturnType<typeof redeemBonusSucceeded>) => {
      state.isRedeemSuccess = 1;
      state.redeemAmount = amount;
      state.redeemType = redeemType;
    })
    .addCase(REDEEM_BONUS_FAILURE, (state, { message, redeemType }: ReturnType<typeof redeemBonusFailed>) => {
      state.isRedeemSuccess = 0;
      state.redeemMessage = message;
      state.redeemType = redeemType;
    })
    .addCase(RESET_REDEEM_BONUS, (state) => {
      state.isRedeemCalling = false;
      state.isRedeemSuccess = -1;
    })
    .addCase(actionTypes.LOGOUT_USER_SUCCEEDED, () => initialState),
);
