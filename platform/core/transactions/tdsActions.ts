export const actionTypes = { SET_WALLET_TDS_DATA: 'SET_WALLET_TDS_DATA' } as const;

/** The server's record of tax withheld from the wallet. */
export interface WalletTdsData {
  refund?: unknown;
  deductions?: unknown;
  [field: string]: unknown;
}

export const setWAlletTdsData = (payload?: WalletTdsData) => ({ type: actionTypes.SET_WALLET_TDS_DATA, payload });
