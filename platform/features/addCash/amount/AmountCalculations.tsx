import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { dismissKeyboard } from '@/device/keyboard';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getCommaSeparatedNumber } from '@/platform/core/utils/amounts';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { DiscountCreditBox } from '../components/DiscountCreditBox';
import { breakdownPressed, taxExplained } from '../events';
import type { AddCashDetails } from '../records';
import { GSTInfoModalContent } from './GSTInfoModalContent';

interface Props {
  breakdown: AddCashDetails;
  isKeyboardVisible: boolean;
  setBreakdownExpanded: (isExpanded: boolean) => void;
}

/** What there is to play with, and how it comes about. All figures are the server's. */
export function AmountCalculations({ breakdown, isKeyboardVisible, setBreakdownExpanded }: Props) {
  const { buyInValue, transactionAmount, totalTax, effectiveTaxRate = 0, discountCredits } = breakdown;
  const [isOpen, setOpen] = useState(false);
  const [isTaxExplained, setTaxExplained] = useState(false);
  // There is no room for both, and whoever has typed another amount wants to see it first.
  const isExpanded = isOpen && !isKeyboardVisible;
  useEffect(() => {
    if (isKeyboardVisible) setOpen(false);
  }, [isKeyboardVisible]);
  const tellExpanded = useEffectEvent(setBreakdownExpanded);
  useEffect(() => {
    tellExpanded(isExpanded);
    return () => tellExpanded(false);
  }, [isExpanded]);

  const toggle = () => {
    breakdownPressed(isExpanded ? 'close' : 'view');
    if (!isExpanded) dismissKeyboard();
    setOpen(!isExpanded);
  };
  const explainTax = (isShown: boolean) => {
    setTaxExplained(isShown);
    taxExplained(isShown ? 'view' : 'close');
  };
  return (
    <View style={styles.panel}>
      <OpacitySurface aria-expanded={isExpanded} onPress={toggle} style={styles.headline}>
        <View style={styles.texts}>
          <TXText type={fontType.BC_14} weight={FONTS.semiBold}>
            Buy-in Value
          </TXText>
          <TXText type={fontType.BC_11} color={THEME.supportingText}>
            Use to play games
          </TXText>
        </View>
        {!isExpanded && discountCredits ? (
          <View style={styles.tag}>
            <TXText type={fontType.BC_10} weight={FONTS.semiBold} color={COLORS.buttercup}>
              % Offer Applied
            </TXText>
          </View>
        ) : null}
        {buyInValue !== 0 && (
          <TXText type={fontType.BC_16} weight={FONTS.semiBold}>
            {getCommaSeparatedNumber(buyInValue, false)}
          </TXText>
        )}
        <Icon name={isExpanded ? 'caret-down' : 'caret-right'} size={normalize(16)} />
      </OpacitySurface>
      {isExpanded && (
        <View style={styles.rows}>
          <Row title="Add Cash Amount" value={getCommaSeparatedNumber(transactionAmount)} />
          {typeof totalTax === 'number' && (
            <Row
              title={
                <OpacitySurface aria-label="What is GST?" onPress={() => explainTax(true)} style={styles.tax}>
                  <View style={styles.taxTitle}>
                    <TXText type={fontType.BC_12}>{`${effectiveTaxRate}% GST`}</TXText>
                    <Icon name="info" size={normalize(12)} />
                  </View>
                  <TXText type={fontType.BC_10} color={THEME.supportingText}>
                    Paid to Government
                  </TXText>
                </OpacitySurface>
              }
              value={`- ${getCommaSeparatedNumber(totalTax)}`}
            />
          )}
          {discountCredits ? (
            <DiscountCreditBox title="Discount Credits" dc={`+ ${getCommaSeparatedNumber(discountCredits, false)}`} />
          ) : null}
        </View>
      )}
      {isTaxExplained && (
        <Sheet
          title="What is GST?"
          main={{ title: 'Okay', onPress: () => explainTax(false) }}
          onClose={() => explainTax(false)}
        >
          <GSTInfoModalContent gst={effectiveTaxRate} />
        </Sheet>
      )}
    </View>
  );
}

const Row = ({ title, value }: { title: ReactNode; value: string }) => (
  <View style={styles.row}>
    {typeof title === 'string' ? <TXText type={fontType.BC_12}>{title}</TXText> : title}
    <TXText type={fontType.BC_14}>{value}</TXText>
  </View>
);

const styles = StyleSheet.create({
  panel: {
    backgroundColor: COLORS.purple45,
    borderColor: THEME.fieldLine,
    borderRadius: normalize(14),
    borderWidth: 1,
    paddingHorizontal: normalize(14),
  },
  headline: { alignItems: 'center', flexDirection: 'row', gap: normalize(8), minHeight: normalize(56) },
  texts: { flex: 1, gap: normalize(2) },
  tag: {
    backgroundColor: COLORS.buttercupBg,
    borderRadius: normalize(8),
    paddingHorizontal: normalize(8),
    paddingVertical: normalize(2),
  },
  rows: {
    borderColor: THEME.fieldLine,
    borderStyle: 'dashed',
    borderTopWidth: 1,
    gap: normalize(4),
    paddingBottom: normalize(14),
    paddingTop: normalize(8),
  },
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between', minHeight: normalize(32) },
  tax: { gap: normalize(2), justifyContent: 'center', minHeight: 48 },
  taxTitle: { alignItems: 'center', flexDirection: 'row', gap: normalize(4) },
});
