import { StyleSheet, View } from 'react-native';
import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { TXLinkText } from '@/platform/core/theme/TXLinkText';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getCommaSeparatedNumber } from '@/platform/core/utils/amounts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { calculationOpened } from '../events';

interface Props {
  /** All amounts are in rupees, as calculated by the server. */
  withdrawalAmount?: number;
  /** Replaces `withdrawalAmount` if the money was refunded to the account that it came from. */
  refundAmount?: number;
  tdsApplicable?: number;
  /** The amount that reaches the bank. Omit it if the withdrawal has failed. */
  creditAmount?: number;
  /** Whether to show the requested amount and the TDS. Set to false if they are unknown. */
  showTopSummary?: boolean;
  title?: string;
  subtitle?: string;
  /** The place where the summary is shown, for analytics. */
  flow: string;
  /** For the dialog that explains the TDS: its figures, or the id of the transaction for which it loads them. */
  calculation: PlatformDialogs['TDS_TAX_BREAKDOWN'];
}

/** The amounts of a classic wallet's withdrawal or of a TDS deduction. The GST wallet has `TransactionSummaryGST`. */
export function TransactionSummary(props: Props) {
  const { withdrawalAmount = 0, refundAmount, tdsApplicable = 0, creditAmount, showTopSummary = true } = props;
  const { title, subtitle, flow, calculation } = props;
  const labels = getConfig('tds_config')?.transactionSummary;
  const showCalculation = () => {
    calculationOpened(flow);
    openPlatformDialog('TDS_TAX_BREAKDOWN', calculation);
  };
  if (!showTopSummary && creditAmount === undefined) return null;
  return (
    <View style={styles.card}>
      {title && (
        <TXText type={fontType.BC_16} weight={FONTS.semiBold}>
          {title}
        </TXText>
      )}
      {subtitle ? (
        <TXText type={fontType.BC_12} color={THEME.supportingText}>
          {subtitle}
        </TXText>
      ) : null}
      {showTopSummary && (
        <>
          <Row
            title={(refundAmount === undefined ? labels?.withdrawAmount : labels?.refundAmount)?.title}
            amount={getCommaSeparatedNumber(refundAmount ?? withdrawalAmount)}
          />
          <Row
            title={labels?.tdsApplicable?.title}
            amount={`${tdsApplicable === 0 ? '' : '-'}${getCommaSeparatedNumber(tdsApplicable)}`}
          />
          <TXLinkText type={fontType.BC_12} color={THEME.success} onPress={showCalculation} style={styles.link}>
            {languagesJson.getValue('tds', 'showCalculation')}
          </TXLinkText>
        </>
      )}
      {creditAmount !== undefined && (
        <View style={styles.credit}>
          <Row title={labels?.amountToCredit?.title} amount={getCommaSeparatedNumber(creditAmount)} isLarge />
        </View>
      )}
    </View>
  );
}

const Row = ({ title, amount, isLarge }: { title?: string; amount: string; isLarge?: boolean }) => (
  <View style={styles.row}>
    <TXText type={fontType.BC_14} style={styles.grow}>
      {title}
    </TXText>
    <TXText type={isLarge ? fontType.BC_18 : fontType.BC_14} weight={FONTS.semiBold}>
      {amount}
    </TXText>
  </View>
);

const styles = StyleSheet.create({
  card: {
    backgroundColor: THEME.card,
    borderRadius: normalize(16),
    gap: normalize(12),
    overflow: 'hidden',
    padding: normalize(16),
  },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(12) },
  grow: { flex: 1 },
  link: { alignSelf: 'flex-start', paddingVertical: normalize(6), textDecorationLine: 'underline' },
  // Extends to the edges of the card.
  credit: {
    backgroundColor: THEME.onWhite.success,
    marginBottom: -normalize(16),
    marginHorizontal: -normalize(16),
    paddingHorizontal: normalize(16),
    paddingVertical: normalize(14),
  },
});
