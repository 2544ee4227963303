/*
 * Lays out a tax calculation that the server has already made: no sums are done here, amounts are
 * only formatted and put beside labels from the configuration. There are two layouts for the same
 * kind of record. For the current year, the letters mark withdrawals and deposits, and the table
 * ends with the tax deducted so far and a disclaimer. For a single deduction, the letters move to
 * the tax rows, and the table ends with the tax that is due.
 */
import { StyleSheet, View } from 'react-native';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { stringFormatting } from '@/platform/core/utils/texts';
import { Icon } from '@/platform/ui/Icon';
import { amountText } from '../amountText';
import type { TaxBreakdownRecord } from '../deductionCalls';
import { getConsecutiveYearsText } from '../financialYear';
import { FormulaMark } from './FormulaMark';

interface Props {
  /**
   * Amounts can be missing, as the tax amounts are in a tax-free record. They are then shown as
   * "₹0".
   */
  record: TaxBreakdownRecord;
  /** Whether the record is for the current year. Otherwise it is for one withdrawal or year-end deduction. */
  isCurrentBreakdown: boolean;
}

/**
 * Puts a minus before the finished text, so the amount itself must not be negative: 500 becomes
 * "-₹500", and a missing amount "-₹0".
 */
const subtractedText = (amount?: number) => `-${amountText(amount)}`;

/** Shows the winnings of the year and the tax on them. Rows have letters, and results a formula, such as "A-B". */
export function TaxBreakdown({ record, isCurrentBreakdown }: Props) {
  const labels = getConfig('tds_config')?.taxBreakdown;
  // `art` already includes the balance at the start of the year. That balance therefore appears
  // only in the description of the deposits, not as a row that would seem to be added to them.
  const { wrt: withdrawals, art: deposits, st_year_blnc: startBalance, nw: netWinnings, fin_year } = record;
  const { tds_nw: taxOfYear, tds_deducted: alreadyDeducted, is_nw_tds: hasNetWinnings, tds_final: taxDue } = record;
  // Missing years become 0, so that the descriptions below always get numbers.
  const { from = 0, to = 0 } = fin_year ?? {};
  // In the other layout, "A" and "B" belong to the tax rows, so the rows above them must go
  // without marks. `FormulaMark` draws nothing for undefined.
  const markIfCurrent = (mark: string) => (isCurrentBreakdown ? mark : undefined);
  const {
    title: taxDueTitle,
    descriptionPendingAmount: descriptionWithWinnings,
    descriptionWithdrawAmount: descriptionWithoutWinnings,
  } = labels?.tdsApplicable ?? {};
  // The description in the configuration already contains the "₹".
  const startBalanceWithoutSymbol = amountText(startBalance).replace('₹', '');
  // For example, withdrawals of 5,000 and deposits of 3,000 come with net winnings of 2,000, the
  // "A-B" of the current year. If the tax on them is 600 and 200 was deducted earlier, the other
  // layout shows "₹600" as A, "-₹200" as B and "₹400" as "A-B".
  return (
    <>
      <TaxInfoRow {...labels?.withdrawRunningTotal} mark={markIfCurrent('A')} value={amountText(withdrawals)} />
      <TaxInfoRow
        title={labels?.addCashRunningTotal?.title}
        description={stringFormatting(labels?.addCashRunningTotal?.description, [startBalanceWithoutSymbol])}
        mark={markIfCurrent('B')}
        value={subtractedText(deposits)}
      />
      <View style={styles.line} />
      <TaxInfoRow
        title={labels?.netWinnings?.title}
        description={stringFormatting(labels?.netWinnings?.description, [from, to])}
        mark={markIfCurrent('A-B')}
        value={amountText(netWinnings)}
      />
      <View style={styles.line} />
      {!isCurrentBreakdown && (
        <TaxInfoRow title={labels?.tdsNetWinnings?.title} mark="A" value={amountText(taxOfYear)} />
      )}
      <TaxInfoRow
        title={labels?.tdsDeducted?.title}
        description={stringFormatting(labels?.tdsDeducted?.description, [getConsecutiveYearsText(to)])}
        mark={isCurrentBreakdown ? undefined : 'B'}
        isLarge={isCurrentBreakdown}
        value={isCurrentBreakdown ? amountText(alreadyDeducted) : subtractedText(alreadyDeducted)}
      />
      {isCurrentBreakdown ? (
        <View style={styles.note}>
          <Icon name="info" size={normalize(16)} color={THEME.accent} />
          <TXText type={fontType.BC_12} color={THEME.supportingText} style={styles.grow}>
            {labels?.disclaimer}
          </TXText>
        </View>
      ) : (
        <>
          <View style={styles.line} />
          <TaxInfoRow
            isLarge
            title={taxDueTitle}
            description={hasNetWinnings ? descriptionWithWinnings : descriptionWithoutWinnings}
            mark="A-B"
            value={amountText(taxDue)}
          />
        </>
      )}
    </>
  );
}

interface RowProps {
  title?: string;
  description?: string;
  mark?: string;
  /**
   * Already formatted, with its sign, as only the caller knows which amounts are subtracted.
   */
  value: string;
  /**
   * Enlarges the title and the amount. Each layout uses it for its last amount.
   */
  isLarge?: boolean;
}

/**
 * A missing description takes up no line. Without a label from the configuration, the amount is
 * still shown, beside an empty title.
 */
const TaxInfoRow = ({ title, description, mark, value, isLarge }: RowProps) => (
  <View style={styles.row}>
    <View style={styles.grow}>
      <View style={styles.title}>
        <TXText type={isLarge ? fontType.BC_14 : fontType.BC_13} style={styles.name}>
          {title}
        </TXText>
        <FormulaMark formula={mark} />
      </View>
      {description ? (
        <TXText type={fontType.BC_12} color={THEME.supportingText}>
          {description}
        </TXText>
      ) : null}
    </View>
    <TXText type={isLarge ? fontType.BC_20 : fontType.BC_14} weight={isLarge ? FONTS.semiBold : FONTS.regular}>
      {value}
    </TXText>
  </View>
);

/**
 * `grow` keeps the amounts at the right edge, and `name` lets a long title wrap instead of pushing
 * out its mark.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(12) },
  grow: { flex: 1 },
  title: { alignItems: 'center', flexDirection: 'row', gap: normalize(6) },
  name: { flexShrink: 1 },
  line: { borderColor: THEME.fieldLine, borderStyle: 'dashed', borderTopWidth: 1 },
  note: {
    alignItems: 'center',
    backgroundColor: THEME.raised,
    borderRadius: normalize(12),
    flexDirection: 'row',
    gap: normalize(8),
    padding: normalize(12),
  },
});
