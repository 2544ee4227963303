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
import { limitMessage } from '../payment/resolvePayPress';
import type { PaymentChoice } from '../records';

interface Props {
  method: PaymentChoice;
  amount: number;
  paymentConfig: PaymentConfig;
  /** True while the amount is not valid or its pack has not loaded. */
  disabled: boolean;
  onChange: () => void;
}

/** Shows the method that the pay button uses and, if it cannot pay this amount, the reason. */
export function ChosenMethod({ method, amount, paymentConfig, disabled, onChange }: Props) {
  const { displayName, subDisplayName, mainImage } = method.displayConfig;
  const problem = amount > 0 ? (limitMessage(method, amount, paymentConfig) ?? balanceMessage(method, amount)) : '';
  return (
    <View style={styles.row}>
      <PaymentLogo image={mainImage} size={normalize(28)} />
      <View style={styles.texts}>
        <TXText type={fontType.BC_13} weight={FONTS.medium} numberOfLines={1}>
          {displayName}
        </TXText>
        {(problem || subDisplayName) && (
          <TXText type={fontType.BC_11} color={problem ? THEME.danger : THEME.supportingText}>
            {problem || subDisplayName}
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

/** Returns a message if a Paytm wallet has too little money. The balance of other methods is unknown. */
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
