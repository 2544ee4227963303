import { StyleSheet, View } from 'react-native';
import { getWalletSwitchEnable } from '@/platform/core/registry/WalletSwitchConfig';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getCommaSeparatedNumber } from '@/platform/core/utils/amounts';
import { getTransactionTime } from '@/platform/core/utils/dates';
import { textsOf } from '@/platform/i18n/languagesJson';
import { Icon, type IconName } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { TextWithLogo } from '@/platform/ui/TextWithLogo';
import { VODLogo } from '@/platform/ui/VODLogo';
import { getTimeDiff } from '../getTimeDiff';
import type { TransactionPart, TransactionRecord } from '../historyCalls';
import { openTransaction } from '../openTransaction';
import { getTransactionSign, TRANSACTION_STATUS } from '../transactionTable';
import { TransactionTag } from './TransactionTag';
import { TransactionTagGst } from './TransactionTagGst';

/** In seconds. Withdrawals that took less time show their duration. */
const WITHDRAWAL_THRESHOLD = 60;
const text = textsOf('myTransactions');

const ICONS: Partial<Record<string, IconName>> = {
  ADDCASH: 'wallet',
  CASHGAMES: 'game-controller',
  WITHDRAWAL: 'bank',
  REWARDS: 'gift',
  TDS: 'file-text',
};
/** Shown beside the amount that goes to the bank, by the withdrawal's status. */
const BANK_ICONS: Partial<Record<string, { icon: IconName; color: string }>> = {
  Success: { icon: 'check-circle-fill', color: THEME.success },
  Processing: { icon: 'hourglass-fill', color: THEME.notice },
  Failure: { icon: 'warning-fill', color: THEME.danger },
};

interface Props {
  record: TransactionRecord;
  isInvoice: boolean;
}

export function TransactionCard({ record, isInvoice }: Props) {
  const { txnHeader, txnCategory = '', txnSubCategory, walletSwitch: isGstWallet, showVuzuvEzeziTag } = record;
  // Taxes have a status too, but only the classic wallet shows it.
  const showsStatus = !isGstWallet || txnCategory === 'ADDCASH' || txnCategory === 'WITHDRAWAL';
  const hasBreakdown =
    isGstWallet &&
    (txnCategory === 'WITHDRAWAL' || (txnCategory === 'ADDCASH' && txnSubCategory === TRANSACTION_STATUS.SUCCESS));
  return (
    <OpacitySurface onPress={() => openTransaction(record, isInvoice)} style={styles.card}>
      <View style={styles.row}>
        <View style={styles.icon}>
          <Icon name={isInvoice ? 'file-text' : (ICONS[txnCategory] ?? 'currency-inr')} size={normalize(18)} />
        </View>
        <View style={styles.texts}>
          <View style={styles.title}>
            <TXText type={fontType.BC_14} weight={FONTS.medium} style={styles.header}>
              {txnHeader}
            </TXText>
            {showsStatus && <TransactionTag tagType={txnSubCategory} />}
          </View>
          {showVuzuvEzeziTag && <TransactionTagGst />}
          <Time {...record} />
        </View>
        <Amount {...record} />
      </View>
      {hasBreakdown ? <Breakdown {...record} /> : <Payment {...record} />}
    </OpacitySurface>
  );
}

function Time({ txnTime, txnCategory, txnSubCategory, detailsObj }: TransactionRecord) {
  const { createdAt, updatedAt } = detailsObj ?? {};
  const seconds = getTimeDiff(createdAt, updatedAt);
  const isQuick =
    txnCategory === 'WITHDRAWAL' && txnSubCategory === TRANSACTION_STATUS.SUCCESS && seconds < WITHDRAWAL_THRESHOLD;
  return (
    <View style={styles.time}>
      <TXText type={fontType.BC_12} color={THEME.supportingText}>
        {getTransactionTime(txnTime)}
      </TXText>
      {isQuick && (
        <>
          <Icon name="lightning-fill" size={normalize(12)} color={THEME.notice} />
          <TXText type={fontType.BC_12} color={THEME.notice}>
            {`${text('in').trim()} ${Math.round(seconds)} ${text('seconds').trim()}`}
          </TXText>
        </>
      )}
    </View>
  );
}

function Amount({ txnAmount, txnType, txnCategory, amountBreakup }: TransactionRecord) {
  if (txnAmount === undefined) return null;
  const parts = amountBreakup?.data ?? [];
  // Discount credits have their own logo instead of a rupee sign. The classic wallet shows them as a bonus in rupees.
  const isCredits = getWalletSwitchEnable() && parts.length === 1 && parts[0]?.type === 'discountCredits';
  const sign = txnCategory === 'WITHDRAWAL' ? '' : getTransactionSign(txnType);
  return (
    <View style={styles.amount}>
      <TXText type={fontType.BC_16} weight={FONTS.semiBold} color={txnType === 'Credit' ? THEME.success : THEME.text}>
        {[sign, getCommaSeparatedNumber(txnAmount, !isCredits)].filter(Boolean).join(' ')}
      </TXText>
      {isCredits && <VODLogo />}
    </View>
  );
}

/** Shows where the money came from or went to, such as a payment method, a game or a bank account. */
function Payment({ title1, detailsObj }: TransactionRecord) {
  if (!title1) return null;
  const tax = detailsObj?.['Tds Amount'];
  return (
    <View style={styles.footer}>
      <View style={styles.part}>
        <View style={styles.grow}>
          <TextWithLogo text={title1} type={fontType.BC_12} textColor={THEME.supportingText} />
        </View>
        {tax !== undefined && <TXText type={fontType.BC_12}>{getCommaSeparatedNumber(tax)}</TXText>}
      </View>
    </View>
  );
}

/** Shows how a deposit or withdrawal was split, such as between the bank, the game balance and discount credits. */
function Breakdown({ footerInfo, txnCategory, txnSubCategory = '' }: TransactionRecord) {
  // Credits are shown even without an amount, which may be in their title.
  const parts = (footerInfo?.data ?? []).filter(
    ({ type, title, amount }: TransactionPart) => type === 'discountCredits' || (title && amount),
  );
  if (parts.length === 0) return null;
  return (
    <View style={styles.footer}>
      {parts.map(({ type = '', title = '', amount = 0 }: TransactionPart) => {
        const isCredits = type === 'discountCredits';
        const hasAmountInTitle = isCredits && txnCategory === 'ADDCASH';
        const bankIcon = type === 'withdrawToBank' ? BANK_ICONS[txnSubCategory] : undefined;
        return (
          <View key={type} style={styles.part}>
            {hasAmountInTitle && <VODLogo />}
            <TXText type={fontType.BC_12} color={THEME.supportingText} style={styles.grow}>
              {title}
            </TXText>
            {bankIcon && <Icon name={bankIcon.icon} size={normalize(14)} color={bankIcon.color} />}
            {!hasAmountInTitle && <TXText type={fontType.BC_12}>{getCommaSeparatedNumber(amount, !isCredits)}</TXText>}
            {isCredits && !hasAmountInTitle && <VODLogo />}
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { backgroundColor: THEME.card, borderRadius: normalize(16), padding: normalize(12) },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(12), minHeight: normalize(40) },
  icon: {
    alignItems: 'center',
    backgroundColor: THEME.raised,
    borderRadius: normalize(18),
    height: normalize(36),
    justifyContent: 'center',
    width: normalize(36),
  },
  texts: { flex: 1, gap: normalize(2) },
  title: { alignItems: 'center', columnGap: normalize(6), flexDirection: 'row', flexWrap: 'wrap' },
  header: { flexShrink: 1 },
  time: { alignItems: 'center', columnGap: normalize(4), flexDirection: 'row', flexWrap: 'wrap' },
  amount: { alignItems: 'center', flexDirection: 'row', gap: normalize(4) },
  footer: {
    borderColor: THEME.fieldLine,
    borderStyle: 'dashed',
    borderTopWidth: 1,
    gap: normalize(8),
    marginTop: normalize(12),
    paddingTop: normalize(10),
  },
  part: { alignItems: 'center', flexDirection: 'row', gap: normalize(6) },
  grow: { flex: 1 },
});
