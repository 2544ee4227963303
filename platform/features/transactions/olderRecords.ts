import { type Fitted, fitted } from '@/platform/core/utils/fitted';
import { recordsIn } from '@/platform/core/utils/recordsIn';
import { WITHDRAWAL, type WithdrawalRecord } from '@/platform/features/withdrawal/withdrawalRecords';
import type { Transaction, Withdrawal } from './txnActions';

const OLDER = {
  tx: '',
  dsc: '',
  /** When it was. */
  dtEp: '',
  amt: 0,
  /** The money came in. */
  cdt: true,
  tp: 0,
  /** Its state, in the server's words. */
  withSt: '',
  withdrawalDetail: WITHDRAWAL,
};
export type OlderRecord = Fitted<typeof OLDER>;

const WITHDRAWAL_TYPE = 7;
/** The withdrawal that the line tells of. */
export const withdrawalOf = ({ tp, withdrawalDetail }: OlderRecord): WithdrawalRecord | undefined =>
  tp === WITHDRAWAL_TYPE && withdrawalDetail?.transactionId ? (withdrawalDetail as WithdrawalRecord) : undefined;

export const transactionsIn = (list: Transaction[]): OlderRecord[] =>
  recordsIn(list.map((entry) => fitted(OLDER, entry)));

/** A withdrawal as a line of the older history. */
export const withdrawalsIn = (list: Withdrawal[]): OlderRecord[] =>
  recordsIn(list.map((entry) => fitted(WITHDRAWAL, entry))).map((withdrawal: Fitted<typeof WITHDRAWAL>) => ({
    tx: String(withdrawal.transactionId),
    dtEp: withdrawal.createdAt,
    cdt: false,
    dsc: 'Withdrawal',
    amt: withdrawal.amount,
    tp: WITHDRAWAL_TYPE,
    withdrawalDetail: withdrawal,
  }));
