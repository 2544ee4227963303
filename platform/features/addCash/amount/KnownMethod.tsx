import { StyleSheet, View } from 'react-native';
import type { PaymentConfig } from '@/platform/core/remoteConfig/configRecords';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { stringFormatting } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { PaymentLogo } from '../components/PaymentLogo';
import { limitMessage } from '../payment/payPress';
import type { PaymentChoice } from '../records';

interface Props {
  method: PaymentChoice;
  amount: number;
  paymentConfig: PaymentConfig;
  /** There is no amount yet to choose a method for. */
  disabled: boolean;
  onChange: () => void;
}

/** What a press on the pay button pays with, and why it may not. */
export function KnownMethod({ method, amount, paymentConfig, disabled, onChange }: Props) {
  const { displayName, subDisplayName, mainImage } = method.displayConfig;
  const trouble = amount > 0 ? (limitMessage(method, amount, paymentConfig) ?? balanceMessage(method, amount)) : '';
  return (
    <View style={styles.row}>
      <PaymentLogo image={mainImage} size={normalize(28)} />
      <View style={styles.texts}>
        <TXText type={fontType.BC_13} weight={FONTS.medium} numberOfLines={1}>
          {displayName}
        </TXText>
        {(trouble || subDisplayName) && (
          <TXText type={fontType.BC_11} color={trouble ? THEME.danger : THEME.supportingText}>
            {trouble || subDisplayName}
          </TXText>
        )}
      </View>
      <OpacitySurface aria-label="Change payment method" disabled={disabled} onPress={onChange} style={styles.change}>
        <TXText type={fontType.BC_13} weight={FONTS.medium} color={disabled ? THEME.faintText : THEME.accent}>
          Change
        </TXText>
      </OpacitySurface>
    </View>
  );
}

/** Only a Paytm wallet tells what is in it. */
function balanceMessage({ paymentType, data }: PaymentChoice, amount: number) {
  const balance = paymentType === 'PAYTM' ? data.currentBalance : undefined;
  if (typeof balance !== 'number' || balance >= amount) return '';
  return stringFormatting(languagesJson.getValue('addCash', 'paytmLowBal'), [Math.ceil(amount - balance)]);
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(12), minHeight: 48 },
  texts: { flex: 1, gap: normalize(2) },
  change: { justifyContent: 'center', minHeight: 48, paddingLeft: normalize(12) },
});
