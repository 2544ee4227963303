import { createAction } from '@reduxjs/toolkit';

/** In rupees. Some services send it as a string, so "0" has to count as zero as well. */
export type ServerAmount = number | string;

/** The server's record of the tax on the balance at the end of the year. Analytics gets it unchanged. */
export interface WalletTdsData {
  hasDeductionsOrRefund?: boolean;
  refund?: { refund?: ServerAmount; [field: string]: unknown } | null;
  deductions?: {
    isTdsLiable?: boolean;
    isDeducted?: boolean;
    tdsDeducted?: ServerAmount;
    /** Refunded as discount credits. */
    vodRewarded?: ServerAmount;
    [field: string]: unknown;
  } | null;
  [field: string]: unknown;
}

export const setWAlletTdsData = createAction<WalletTdsData | undefined>('SET_WALLET_TDS_DATA');
