import { StyleSheet, View } from 'react-native';
import { rupeeSymbol } from '@/platform/core/constants';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { textsOf } from '@/platform/i18n/languagesJson';
import { VODLogo } from '@/platform/ui/VODLogo';
import { DiscountCreditBox } from '../../addCash/components/DiscountCreditBox';
import type { TransactionPart, TransactionRecord } from '../historyCalls';
import { getTransactionSign, TRANSACTION_STATUS } from '../transactionTable';

const text = textsOf('myTransactions');

const isPaidDeposit = ({ txnCategory, txnSubCategory }: TransactionRecord) =>
  txnCategory === 'ADDCASH' && txnSubCategory === TRANSACTION_STATUS.SUCCESS;

/** Removes parts that would be an empty row, as they lack a title or an amount. A part that is the only one stays. */
export function filterAmountBreakupData(parts: TransactionPart[] = []): TransactionPart[] {
  return parts.length > 1 ? parts.filter(({ title, amount }) => title && amount) : parts;
}

/** Lists what an amount in the GST wallet consists of. `TotalSectionGst` may show a single part instead. */
export function WalletContainerGst({ record }: { record: TransactionRecord }) {
  const parts = filterAmountBreakupData(record.amountBreakup?.data);
  const isDeposit = record.txnCategory === 'ADDCASH';
  if (isDeposit ? !isPaidDeposit(record) : parts.length < 2) return null;
  return (
    <View style={styles.section}>
      {parts.map((part) => (
        <Part key={`${part.type} ${part.title}`} part={part} isDeposit={isDeposit} />
      ))}
    </View>
  );
}

function Part({ part: { type, title = '', amount = 0 }, isDeposit }: { part: TransactionPart; isDeposit: boolean }) {
  if (type === 'discountCredits') return <DiscountCreditBox title={title} dc={`${isDeposit ? '+ ' : ''}${amount}`} />;
  if (isDeposit && type === 'noChangeInBalance') {
    return (
      <TXText type={fontType.BC_13} style={styles.note}>
        {title}
      </TXText>
    );
  }
  if (isDeposit && type === 'playerGameBalance') {
    return (
      <View style={[styles.row, styles.total]}>
        <View style={styles.grow}>
          <TXText type={fontType.BC_14} weight={FONTS.semiBold}>
            {text('playerGameBalance')}
          </TXText>
          <TXText type={fontType.BC_12} color={THEME.supportingText}>
            {text('useToPlayGames')}
          </TXText>
        </View>
        <TXText type={fontType.BC_20} weight={FONTS.bold}>
          {rupeeSymbol}
          {amount}
        </TXText>
      </View>
    );
  }
  return (
    <View style={styles.row}>
      <TXText type={fontType.BC_13} color={THEME.supportingText} style={styles.grow}>
        {title}
      </TXText>
      <TXText type={fontType.BC_14}>{`${isDeposit && type === 'gst' ? '- ' : ''}${rupeeSymbol}${amount}`}</TXText>
    </View>
  );
}

/** The total amount. Hidden for paid deposits, whose list already ends with what was added to the balance. */
export function TotalSectionGst({ record }: { record: TransactionRecord }) {
  if (isPaidDeposit(record)) return null;
  const { amountBreakup, txnType, txnAmount = 0 } = record;
  const parts: TransactionPart[] = amountBreakup?.data ?? [];
  // Without a title of its own, the total is named after its only part.
  const onlyPart = !amountBreakup?.title && parts.length === 1 ? parts[0] : undefined;
  const isCredits = onlyPart?.type === 'discountCredits';
  return (
    <View style={[styles.row, styles.total]}>
      <View style={styles.grow}>
        <TXText type={fontType.BC_14} weight={FONTS.semiBold}>
          {amountBreakup?.title || onlyPart?.title}
        </TXText>
        {amountBreakup?.subtitle ? (
          <TXText type={fontType.BC_12} color={THEME.supportingText}>
            {amountBreakup.subtitle}
          </TXText>
        ) : null}
      </View>
      <TXText type={fontType.BC_18} weight={FONTS.semiBold} color={txnType === 'Credit' ? THEME.success : THEME.text}>
        {[getTransactionSign(txnType), `${isCredits ? '' : rupeeSymbol}${txnAmount}`].filter(Boolean).join(' ')}
      </TXText>
      {isCredits && <VODLogo />}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: normalize(12) },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(8) },
  grow: { flex: 1 },
  total: { borderColor: THEME.fieldLine, borderStyle: 'dashed', borderTopWidth: 1, paddingTop: normalize(12) },
  note: { backgroundColor: THEME.raised, borderRadius: normalize(8), overflow: 'hidden', padding: normalize(12) },
});
