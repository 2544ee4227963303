import { createAction } from '@reduxjs/toolkit';

/** The server's record of the tax on the balance at the end of the year. Amounts in rupees; reports get it whole. */
export interface WalletTdsData {
  hasDeductionsOrRefund?: boolean;
  refund?: { refund?: number; [field: string]: unknown } | null;
  deductions?: {
    isTdsLiable?: boolean;
    isDeducted?: boolean;
    tdsDeducted?: number;
    /** Given back as discount credits. */
    vodRewarded?: number;
    [field: string]: unknown;
  } | null;
  [field: string]: unknown;
}

export const setWAlletTdsData = createAction<WalletTdsData | undefined>('SET_WALLET_TDS_DATA');
