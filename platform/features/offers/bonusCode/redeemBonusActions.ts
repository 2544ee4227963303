import { createAction } from '@reduxjs/toolkit';
import { actionWith } from '@/platform/core/store/actionWith';

/** Redeems a bonus code. `voucher` is the code as typed. */
export const redeemBonusAction = actionWith('TORVEX_REDEEM_BONUS', (params: { voucher: string }) => ({ params }));

/** `redeemType`: what the code gave (`REDEEM_TYPE` in `redeemCode.ts`) or, after a refusal, the server's `statusId`. */
export const redeemBonusSucceeded = actionWith(
  'TORVEX_REDEEM_BONUS_SUCCESS',
  (amount: number, redeemType?: number | string) => ({ amount, redeemType }),
);

export const redeemBonusFailed = actionWith(
  'TORVEX_REDEEM_BONUS_FAILURE',
  (message?: string, redeemType?: number | string) => ({ message, redeemType }),
);

export const resetRedeemBonus = createAction('TORVEX_RESET_REDEEM_BONUS');
