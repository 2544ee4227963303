import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { getWalletSwitchEnable } from '@/platform/core/registry/WalletSwitchConfig';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getCommaSeparatedNumber, getRupeeText } from '@/platform/core/utils/amounts';
import { Icon } from '@/platform/ui/Icon';
import { TextWithLogo } from '@/platform/ui/TextWithLogo';
import { numberWithCommas } from '../referralTexts';
import { formatReferralRuleData, getCumulativeReferralData, type RewardRule } from '../rewardRules';

const WITHOUT_RUPEE_SIGN = false;
/** Groups digits as in India, for the rows. The totals use `numberWithCommas`, which groups them in threes. */
const grouped = (value: number) => getCommaSeparatedNumber(value, WITHOUT_RUPEE_SIGN);

/**
 * What both players get for what a friend does. With the GST wallet, rewards are credits: "#dc#" is shown as a coin,
 * and `getRupeeText` returns "". With the classic wallet, they are rupees, and "#dc#" is left out.
 */
export function RewardTable({ ruleTable = [] }: { ruleTable?: readonly RewardRule[] }) {
  const hasGstWallet = getWalletSwitchEnable();
  const { referrerAmt, refereeAmt } = getCumulativeReferralData(ruleTable);
  const totalText = (amount: number) => `${getRupeeText()}${numberWithCommas(amount)} #dc#`;
  return (
    <View style={styles.table}>
      <View style={styles.row}>
        <HeadCell isFirst text="If your friend does" />
        <HeadCell
          text="You Get #dc#"
          icon={!hasGstWallet && <Icon name="currency-inr" size={normalize(12)} color={THEME.notice} />}
        />
        <HeadCell text="Friend Gets #dc#" />
      </View>
      <View style={styles.separator} />
      {ruleTable.map(formatReferralRuleData).map((row, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two rules may have the same target
        <View key={index} style={styles.row}>
          {/* The amount that the friend must play for. Next to rewards in credits, it needs the rupee sign. */}
          <Cell isFirst value={`${hasGstWallet ? '₹' : ''}${grouped(row.value1)}`} desc={row.desc1} />
          <Cell value={`${getRupeeText()}${grouped(row.value2)}`} desc={row.desc2} />
          <Cell value={`${getRupeeText()}${grouped(row.value3)}`} desc={row.desc3} />
        </View>
      ))}
      <View style={[styles.row, styles.total]}>
        <TXText type={fontType.BC_14} weight={FONTS.semiBold} color={THEME.supportingText} style={styles.first}>
          Total
        </TXText>
        {[totalText(referrerAmt), totalText(refereeAmt)].map((text, index) => (
          <TextWithLogo
            // biome-ignore lint/suspicious/noArrayIndexKey: both texts may be the same
            key={index}
            text={text}
            type={fontType.BC_14}
            weight={FONTS.semiBold}
            logoStyle={styles.totalCoin}
            textStyle={styles.amount}
          />
        ))}
      </View>
    </View>
  );
}

const HeadCell = ({ text, icon, isFirst }: { text: string; icon?: ReactNode; isFirst?: boolean }) => (
  <View style={[isFirst ? styles.first : styles.amountCell, styles.head]}>
    {icon}
    <TextWithLogo
      text={text}
      type={fontType.BC_12}
      weight={FONTS.semiBold}
      textColor={THEME.supportingText}
      logoStyle={styles.headCoin}
      textStyle={!isFirst && styles.centred}
    />
  </View>
);

const Cell = ({ value, desc, isFirst }: { value: string; desc?: string; isFirst?: boolean }) => (
  <View style={isFirst ? styles.first : styles.amountCell}>
    <TXText type={fontType.BC_12} weight={isFirst ? FONTS.semiBold : FONTS.regular} style={!isFirst && styles.centred}>
      {value}
    </TXText>
    {desc ? (
      <TXText type={fontType.BC_10} color={THEME.supportingText} style={!isFirst && styles.centred}>
        {desc}
      </TXText>
    ) : null}
  </View>
);

const styles = StyleSheet.create({
  table: { backgroundColor: THEME.card, borderRadius: normalize(16), overflow: 'hidden' },
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: normalize(4),
    minHeight: normalize(44),
    paddingHorizontal: normalize(12),
    paddingVertical: normalize(4),
  },
  first: { flex: 0.8 },
  amountCell: { flex: 0.6, justifyContent: 'center' },
  amount: { flex: 0.6, textAlign: 'center' },
  centred: { textAlign: 'center' },
  head: { alignItems: 'center', flexDirection: 'row' },
  separator: { backgroundColor: THEME.line, height: StyleSheet.hairlineWidth, marginHorizontal: normalize(12) },
  total: { backgroundColor: THEME.raised },
  headCoin: { height: normalize(12), marginBottom: -normalize(2), width: normalize(12) },
  totalCoin: { height: normalize(16), marginBottom: -normalize(2), width: normalize(16) },
});
