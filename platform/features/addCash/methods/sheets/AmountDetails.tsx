import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getCommaSeparatedNumber } from '@/platform/core/utils/amounts';
import { InfoModalHOC } from '@/platform/ui/popups/InfoModalHOC';
import { VODLogo } from '@/platform/ui/VODLogo';
import type { OfferPack } from '../../records';

interface Props {
  breakdown: Partial<OfferPack>;
  amount: number;
  onClose: () => void;
}

/** Shows what the player gets for the amount: tax, discount credits, and what is left to play with. */
export const AmountDetails = ({ onClose, ...figures }: Props) => (
  <InfoModalHOC title="Add cash amount details" button="Okay" onClose={onClose} child={<Figures {...figures} />} />
);

/** For amounts that include discount credits, which are not rupees. */
const formatWithoutSymbol = (amount: number) => getCommaSeparatedNumber(amount, false);

function Figures({ breakdown, amount }: Omit<Props, 'onClose'>) {
  const { transactionAmount = amount, effectiveTaxRate = 0, totalTax, discountCredits, buyInValue } = breakdown;
  return (
    <View style={styles.lines}>
      <View style={styles.line}>
        <Label text="Add Cash Amount" />
        <Value text={`+ ${getCommaSeparatedNumber(transactionAmount)}`} />
      </View>
      {totalTax !== undefined && (
        <View style={styles.line}>
          <Label text={`${effectiveTaxRate}% GST`} />
          <Value text={`- ${getCommaSeparatedNumber(totalTax)}`} />
        </View>
      )}
      {discountCredits ? (
        <View style={styles.line}>
          <View style={styles.credits}>
            <Label text="Discount Credits" />
            <VODLogo logoStyle={styles.coin} />
          </View>
          <Value text={`+ ${formatWithoutSymbol(discountCredits)}`} color={THEME.onWhite.success} />
        </View>
      ) : null}
      {buyInValue !== undefined && (
        <View style={[styles.line, styles.total]}>
          <View>
            <TXText type={fontType.BC_14} weight={FONTS.semiBold} color={THEME.onWhite.text}>
              Buy-in Value
            </TXText>
            <TXText type={fontType.BC_11} color={THEME.onWhite.supportingText}>
              Use to play games
            </TXText>
          </View>
          <TXText type={fontType.BC_18} weight={FONTS.semiBold} color={THEME.onWhite.text}>
            {formatWithoutSymbol(buyInValue)}
          </TXText>
        </View>
      )}
    </View>
  );
}

const Label = ({ text }: { text: string }) => (
  <TXText type={fontType.BC_14} color={THEME.onWhite.supportingText}>
    {text}
  </TXText>
);
const Value = ({ text, color = THEME.onWhite.text }: { text: string; color?: string }) => (
  <TXText type={fontType.BC_14} weight={FONTS.medium} color={color}>
    {text}
  </TXText>
);

const styles = StyleSheet.create({
  lines: { gap: normalize(12), marginTop: normalize(8) },
  line: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
  credits: { alignItems: 'center', flexDirection: 'row', gap: normalize(4) },
  coin: { height: normalize(16), width: normalize(16) },
  total: { borderColor: THEME.onWhite.faintText, borderStyle: 'dashed', borderTopWidth: 1, paddingTop: normalize(12) },
});
