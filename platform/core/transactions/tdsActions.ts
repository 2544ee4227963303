import { createAction } from '@reduxjs/toolkit';
/** The server's record of tax withheld from the wallet. */
export interface WalletTdsData {
  refund?: unknown;
  deductions?: unknown;
  [field: string]: unknown;
}

export const setWAlletTdsData = createAction<WalletTdsData | undefined>('SET_WALLET_TDS_DATA');
