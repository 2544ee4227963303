import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import type { PackOfferRange } from '../records';
import { offerValuesFor } from '../setup/addCashSetup';

/** Shown above the classic payment methods. Unlike on the cards of the amount step, the total excludes tickets. */
export function AmountBar({ amount, ranges }: { amount: number; ranges: PackOfferRange[] }) {
  const { instaCash, bonus } = offerValuesFor(amount, ranges);
  return (
    <View style={styles.bar}>
      <LabelledAmount title="Add money:" amount={amount} />
      <View style={styles.ampersand}>
        <TXText type={fontType.BC_12} color={THEME.supportingText}>
          &
        </TXText>
      </View>
      <LabelledAmount title="Get Total:" amount={amount + instaCash + bonus} color={THEME.success} />
    </View>
  );
}

const LabelledAmount = ({ title, amount, color }: { title: string; amount: number; color?: string }) => (
  <View style={styles.figure}>
    <TXText type={fontType.BC_12} color={THEME.supportingText}>
      {title}
    </TXText>
    <TXText type={fontType.BC_16} weight={FONTS.semiBold} color={color}>
      ₹{amount}
    </TXText>
  </View>
);

const AMPERSAND_SIZE = normalize(24);
const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    backgroundColor: THEME.card,
    borderRadius: normalize(14),
    flexDirection: 'row',
    gap: normalize(8),
    justifyContent: 'space-between',
    minHeight: normalize(48),
    paddingHorizontal: normalize(12),
  },
  figure: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, flexWrap: 'wrap', gap: normalize(6) },
  ampersand: {
    alignItems: 'center',
    borderColor: THEME.fieldLine,
    borderRadius: AMPERSAND_SIZE / 2,
    borderWidth: 1,
    height: AMPERSAND_SIZE,
    justifyContent: 'center',
    width: AMPERSAND_SIZE,
  },
});
