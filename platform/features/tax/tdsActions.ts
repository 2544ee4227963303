import { createAction } from '@reduxjs/toolkit';

/** An amount in rupees. Some services send it as a string, so "0" has to count as zero as well. */
export type ServerAmount = number | string;

/** The server's record of the tax on the balance at the end of the year. Analytics gets it unchanged. */
export interface WalletTdsData {
  hasDeductionsOrRefund?: boolean;
  /** Set if tax is refunded, with the amount in its own field `refund`. */
  refund?: { refund?: ServerAmount; [field: string]: unknown } | null;
  /** Set if tax is due or was deducted. */
  deductions?: {
    isTdsLiable?: boolean;
    isDeducted?: boolean;
    tdsDeducted?: ServerAmount;
    /** Discount credits that the player got in return for the tax. */
    vodRewarded?: ServerAmount;
    [field: string]: unknown;
  } | null;
  [field: string]: unknown;
}

export const setWAlletTdsData = createAction<WalletTdsData | undefined>('SET_WALLET_TDS_DATA');
