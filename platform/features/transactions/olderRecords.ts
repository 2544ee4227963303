import { type ValidFields, validFields } from '@/platform/core/utils/validFields';
import { validRecords } from '@/platform/core/utils/validRecords';
import { WITHDRAWAL, type WithdrawalRecord } from '@/platform/features/withdrawal/withdrawalRecords';
import type { Transaction, Withdrawal } from './txnActions';

/** The model of an entry of the older history, for `validFields`. */
const OLDER = {
  /** The transaction's id. */
  tx: '',
  /** The description. */
  dsc: '',
  /** The time of the transaction. */
  dtEp: '',
  /** The amount in rupees. */
  amt: 0,
  /** True if the money was credited. */
  cdt: true,
  /** The server's number for the type of transaction. */
  tp: 0,
  /** The status, as worded by the server. */
  withSt: '',
  withdrawalDetail: WITHDRAWAL,
};
export type OlderRecord = ValidFields<typeof OLDER>;

const WITHDRAWAL_TYPE = 7;
/** Returns the withdrawal that an entry is about, or undefined for other entries. */
export const withdrawalOf = ({ tp, withdrawalDetail }: OlderRecord): WithdrawalRecord | undefined =>
  tp === WITHDRAWAL_TYPE && withdrawalDetail?.transactionId ? (withdrawalDetail as WithdrawalRecord) : undefined;

export const transactionsIn = (list: Transaction[]): OlderRecord[] =>
  validRecords(list.map((entry) => validFields(OLDER, entry)));

/** Converts withdrawals to entries of the older history. */
export const withdrawalsIn = (list: Withdrawal[]): OlderRecord[] =>
  validRecords(list.map((entry) => validFields(WITHDRAWAL, entry))).map(
    (withdrawal: ValidFields<typeof WITHDRAWAL>) => ({
      tx: String(withdrawal.transactionId),
      dtEp: withdrawal.createdAt,
      cdt: false,
      dsc: 'Withdrawal',
      amt: withdrawal.amount,
      tp: WITHDRAWAL_TYPE,
      withdrawalDetail: withdrawal,
    }),
  );
