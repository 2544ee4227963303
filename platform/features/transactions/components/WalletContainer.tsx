import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getCommaSeparatedNumber } from '@/platform/core/utils/amounts';
import { textsOf } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import type { TransactionRecord } from '../historyCalls';
import { getTransactionSign, TRANSACTION_STATUS } from '../transactionTable';

const text = textsOf('myTransactions');

/** `name` is the balance's field in `detailsObj`. */
const BALANCES = [
  { name: 'Deposit', label: 'deposit', icon: 'wallet-fill', color: '#12B76A' },
  { name: 'Winnings', label: 'winnings', icon: 'crown-fill', color: '#E29400' },
  { name: 'Bonus', label: 'bonus', icon: 'gift-fill', color: '#D6409F' },
  { name: 'Extra Cash', label: 'extraCash', icon: 'lightning-fill', color: '#2F7CFF' },
] as const;

function balanceChangeText({ txnAmount, txnType }: TransactionRecord) {
  if (txnAmount !== 0 && txnType === 'Debit') return text('debitedFrom');
  return txnAmount !== 0 && txnType === 'Credit' ? text('creditedTo') : text('noChangeBalance');
}

/** Lists the balances of the classic wallet that a transaction has changed. */
export function WalletContainer({ record }: { record: TransactionRecord }) {
  const { txnSubCategory, detailsObj } = record;
  if (txnSubCategory === TRANSACTION_STATUS.IN_PROGRESS) return null;
  const hasFailed = txnSubCategory === TRANSACTION_STATUS.FAILURE;
  const changed = hasFailed ? [] : BALANCES.filter(({ name }) => detailsObj?.[name]);
  return (
    <View style={styles.section}>
      <TXText type={fontType.BC_13} color={THEME.supportingText}>
        {balanceChangeText(record)}
      </TXText>
      {changed.map(({ name, label, icon, color }) => (
        <View key={name} style={styles.row}>
          <View style={[styles.disc, { backgroundColor: color }]}>
            <Icon name={icon} size={normalize(16)} />
          </View>
          <TXText type={fontType.BC_14} style={styles.grow}>
            {text(label)}
          </TXText>
          <TXText type={fontType.BC_14}>{getCommaSeparatedNumber(detailsObj?.[name] ?? 0)}</TXText>
        </View>
      ))}
    </View>
  );
}

export function TotalSection({ record: { txnType, txnAmount = 0 } }: { record: TransactionRecord }) {
  return (
    <View style={[styles.row, styles.total]}>
      <TXText type={fontType.BC_14} weight={FONTS.semiBold} style={styles.grow}>
        {text('total')}
      </TXText>
      <TXText
        type={fontType.BC_18}
        weight={FONTS.semiBold}
        color={txnType === 'Credit' ? THEME.success : THEME.supportingText}
      >
        {[getTransactionSign(txnType), getCommaSeparatedNumber(txnAmount)].filter(Boolean).join(' ')}
      </TXText>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: normalize(12) },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(12) },
  disc: {
    alignItems: 'center',
    borderRadius: normalize(16),
    height: normalize(32),
    justifyContent: 'center',
    width: normalize(32),
  },
  grow: { flex: 1 },
  total: { borderTopColor: THEME.line, borderTopWidth: 1, paddingTop: normalize(12) },
});
