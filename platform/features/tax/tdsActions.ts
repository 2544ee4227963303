import { createAction } from '@reduxjs/toolkit';

/** Rupees, which some services write as text: there "0" is nothing, too. */
export type ToldAmount = number | string;

/** The server's record of the tax on the balance at the end of the year. Reports get it as it came. */
export interface WalletTdsData {
  hasDeductionsOrRefund?: boolean;
  refund?: { refund?: ToldAmount; [field: string]: unknown } | null;
  deductions?: {
    isTdsLiable?: boolean;
    isDeducted?: boolean;
    tdsDeducted?: ToldAmount;
    /** Given back as discount credits. */
    vodRewarded?: ToldAmount;
    [field: string]: unknown;
  } | null;
  [field: string]: unknown;
}

export const setWAlletTdsData = createAction<WalletTdsData | undefined>('SET_WALLET_TDS_DATA');
