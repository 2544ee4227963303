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

/** The labels of an invoice's two numbers, by game. Invoices of other games have one number. */
const INVOICE_NUMBERS: Partial<Record<number, [Label, Label]>> = {
  102: ['tableId', 'dealId'],
  1: ['contestId', 'transactionId'],
  101: ['tableId', 'handId'],
};

const IDS = [
  ['Leaderboard Id', 'leaderboardId'],
  ['Contest Id', 'contestId'],
  ['Tournament Id', 'tournamentId'],
  ['Battle Id', 'battleId'],
  ['Table Id', 'tableId'],
] as const;

/** The time and the reference numbers of a transaction. */
export function TransactionDetailsBody({ record, isInvoice }: { record: TransactionRecord; isInvoice: boolean }) {
  const { txnCategory, txnSubCategory, txnTime, txnId, gameId = 0, detailsObj } = record;
  const { secondIdentification, thirdIdentification } = record;
  const hasTimes = txnCategory === 'ADDCASH' || txnCategory === 'WITHDRAWAL';
  const [second, third] = INVOICE_NUMBERS[gameId] ?? ['gameId'];
  const isDone = txnSubCategory === TRANSACTION_STATUS.SUCCESS;
  const hasFailed = txnSubCategory === TRANSACTION_STATUS.FAILURE;
  return (
    <View style={styles.rows}>
      {!hasTimes && <TimeRow label="dateTime" time={txnTime} />}
      {isInvoice && <IdRow label={second as Label} value={secondIdentification} />}
      {isInvoice && third && <IdRow label={third} value={thirdIdentification} />}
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
  const written = getTransactionTime(time);
  if (!written) return null;
  return (
    <View style={styles.row}>
      <TXText type={fontType.BC_13} color={THEME.supportingText}>
        {text(label)}
      </TXText>
      <TXText type={fontType.BC_13}>{written}</TXText>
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
