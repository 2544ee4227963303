export const REDEEM_BONUS = 'TORVEX_REDEEM_BONUS';
export const REDEEM_BONUS_SUCCESS = 'TORVEX_REDEEM_BONUS_SUCCESS';
export const REDEEM_BONUS_FAILURE = 'TORVEX_REDEEM_BONUS_FAILURE';
export const RESET_REDEEM_BONUS = 'TORVEX_RESET_REDEEM_BONUS';

/** `voucher` is the code as typed. */
export const redeemBonusAction = (params: { voucher: string }) => ({ type: REDEEM_BONUS, params }) as const;

export const redeemBonusSucceeded = (amount: number, redeemType?: number | string) =>
  ({ type: REDEEM_BONUS_SUCCESS, amount, redeemType }) as const;

export const redeemBonusFailed = (message?: string, redeemType?: number | string) =>
  ({ type: REDEEM_BONUS_FAILURE, message, redeemType }) as const;
