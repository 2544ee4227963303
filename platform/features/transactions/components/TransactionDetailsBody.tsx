import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getTransactionTime } from '@/platform/core/utils/dates';
import { textsOf } from '@/platform/i18n/languagesJson';
import type { TransactionRecord } from '../historyCalls';
import { TRANSACTION_STATUS } from '../transactionTable';
import { CopyRow } from './CopyRow';

const text = textsOf('myTransactions');
type Label = Parameters<typeof text>[0];

/** The labels of an invoice's reference numbers, by `gameId`. */
const INVOICE_LABELS: Partial<Record<number, [Label, Label]>> = {
  1: ['contestId', 'transactionId'], // fantasy sports
  101: ['tableId', 'handId'], // poker
  102: ['tableId', 'dealId'], // rummy
};
/** Invoices of Zave and other games have only one number. */
const OTHER_INVOICE_LABELS: [Label, Label?] = ['gameId'];

/** The field of `detailsObj` and the label of each id that a transaction may have. */
const IDS = [
  ['Leaderboard Id', 'leaderboardId'],
  ['Contest Id', 'contestId'],
  ['Tournament Id', 'tournamentId'],
  ['Battle Id', 'battleId'],
  ['Table Id', 'tableId'],
] as const;

/** The times and reference numbers of a transaction and, if it has one, of its invoice. */
export function TransactionDetailsBody({ record, isInvoice }: { record: TransactionRecord; isInvoice: boolean }) {
  const { txnCategory, txnSubCategory, txnTime, txnId, gameId = 0, detailsObj } = record;
  const { secondIdentification, thirdIdentification } = record;
  /** Deposits and withdrawals show when they began and ended instead. */
  const hasOwnTimes = txnCategory === 'ADDCASH' || txnCategory === 'WITHDRAWAL';
  const [secondLabel, thirdLabel] = INVOICE_LABELS[gameId] ?? OTHER_INVOICE_LABELS;
  const isDone = txnSubCategory === TRANSACTION_STATUS.SUCCESS;
  const hasFailed = txnSubCategory === TRANSACTION_STATUS.FAILURE;
  return (
    <View style={styles.rows}>
      {!hasOwnTimes && <TimeRow label="dateTime" time={txnTime} />}
      {isInvoice && <IdRow label={secondLabel} value={secondIdentification} />}
      {isInvoice && thirdLabel && <IdRow label={thirdLabel} value={thirdIdentification} />}
      <TimeRow label="placedOn" time={detailsObj?.createdAt} />
      {isDone && <TimeRow label="successfullOn" time={detailsObj?.updatedAt} />}
      {hasFailed && <TimeRow label="failedOn" time={detailsObj?.updatedAt} />}
      {IDS.map(([name, label]) => (
        <IdRow key={name} label={label} value={detailsObj?.[name]} />
      ))}
      <IdRow label="transactionId" value={txnId} />
    </View>
  );
}

const IdRow = ({ label, value }: { label: Label; value?: string }) => (
  <CopyRow label={text(label)} value={value} prefix="#" message={`${text(label)} ${text('copied')}`} />
);

function TimeRow({ label, time }: { label: Label; time?: string }) {
  const formattedTime = getTransactionTime(time);
  if (!formattedTime) return null;
  return (
    <View style={styles.row}>
      <TXText type={fontType.BC_13} color={THEME.supportingText}>
        {text(label)}
      </TXText>
      <TXText type={fontType.BC_13}>{formattedTime}</TXText>
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { paddingHorizontal: normalize(4) },
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: normalize(12),
    justifyContent: 'space-between',
    minHeight: 48,
  },
});
