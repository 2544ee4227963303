import { useEffect, useEffectEvent, useState } from 'react';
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
import { DiscountCreditBox } from '../components/DiscountCreditBox';
import { trackBreakdownToggle } from '../events';
import type { OfferPack } from '../records';
import { BreakdownRow } from './BreakdownRow';
import { TaxRow } from './TaxRow';

interface Props {
  breakdown: OfferPack;
  isKeyboardVisible: boolean;
  setBreakdownExpanded: (isExpanded: boolean) => void;
}

/** Shows the amount to play with and how it is calculated. All figures come from the server. */
export function AmountCalculations({ breakdown, isKeyboardVisible, setBreakdownExpanded }: Props) {
  const [isOpen, setOpen] = useState(false);
  // There is no room for the breakdown and the keyboard, so it folds while the player types.
  const isExpanded = isOpen && !isKeyboardVisible;
  useEffect(() => {
    if (isKeyboardVisible) setOpen(false);
  }, [isKeyboardVisible]);
  const reportExpanded = useEffectEvent(setBreakdownExpanded);
  useEffect(() => {
    reportExpanded(isExpanded);
    return () => reportExpanded(false);
  }, [isExpanded]);

  const toggle = () => {
    trackBreakdownToggle(isExpanded ? 'close' : 'view');
    if (!isExpanded) dismissKeyboard();
    setOpen(!isExpanded);
  };
  return (
    <>
      <BuyInValue breakdown={breakdown} isExpanded={isExpanded} onPress={toggle} />
      {isExpanded && <Breakdown breakdown={breakdown} />}
    </>
  );
}

interface BuyInValueProps {
  breakdown: OfferPack;
  isExpanded: boolean;
  onPress: () => void;
}

function BuyInValue({ breakdown: { buyInValue, discountCredits }, isExpanded, onPress }: BuyInValueProps) {
  return (
    <OpacitySurface aria-expanded={isExpanded} onPress={onPress} style={styles.headline}>
      <View style={styles.texts}>
        <TXText type={fontType.BC_14} weight={FONTS.semiBold}>
          Buy-in Value
        </TXText>
        <TXText type={fontType.BC_11} color={THEME.supportingText}>
          Use to play games. Can’t be withdrawn.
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
  );
}

function Breakdown({ breakdown }: { breakdown: OfferPack }) {
  const { transactionAmount, totalTax, effectiveTaxRate = 0, discountCredits } = breakdown;
  return (
    <View style={styles.rows}>
      <BreakdownRow value={getCommaSeparatedNumber(transactionAmount)}>
        <TXText type={fontType.BC_12}>Add Cash Amount</TXText>
      </BreakdownRow>
      {typeof totalTax === 'number' && <TaxRow totalTax={totalTax} taxRate={effectiveTaxRate} />}
      {discountCredits ? (
        <DiscountCreditBox title="Discount Credits" dc={`+ ${getCommaSeparatedNumber(discountCredits, false)}`} />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  headline: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: normalize(8),
    minHeight: normalize(56),
    paddingVertical: normalize(6),
  },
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
});
