import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { newId } from '@/device/ids';
import { paymentSdk } from '@/device/paymentSdk';
import { PaymentProvider } from '@/platform/core/payments/PaymentProvider';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { amountIn } from '@/platform/core/utils/amounts';
import { stringFormatting } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { ErrorLine } from '@/platform/ui/ErrorLine';
import { MainButton } from '@/platform/ui/MainButton';
import { Screen } from '@/platform/ui/Screen';
import { TextInput } from '@/platform/ui/TextInput';

/** What the field takes: rupees, and paise after a dot. */
const digitsOf = (text: string) => text.replace(/[^\d.]/g, '').match(/^\d{0,6}(\.\d{0,2})?/)?.[0] ?? '';

/** Takes an amount to the payment service. */
export function AddCash({ route, navigation }: ScreenProps<'AddCash'>) {
  const [amount, setAmount] = useState(String(amountIn(route.params?.amount) ?? ''));
  const [isPaying, setPaying] = useState(false);
  const [error, setError] = useState('');
  useEffect(
    () =>
      paymentSdk.onEvent((text) => {
        const { event, error: hasFailed, payload } = JSON.parse(text);
        if (event !== 'process_result' || payload?.availableApps) return;
        setPaying(false);
        if (hasFailed) setError(languagesJson.getValue('addCash', 'paymentFailMsg'));
      }),
    [],
  );
  const pay = async () => {
    setPaying(true);
    setError('');
    const payload = { action: 'paymentPage', amount };
    const start = await PaymentProvider.process({ requestId: newId(), service: 'in.juspay.hyperapi', payload });
    if (start.success) return;
    setPaying(false);
    setError(start.errorMessage);
  };
  return (
    <Screen
      title={languagesJson.getValue('addCash', 'addCash')}
      onBack={navigation.goBack}
      footer={
        <MainButton
          title={stringFormatting(languagesJson.getValue('addCash', 'payButtonLabel'), [amount])}
          disabled={!Number(amount)}
          isBusy={isPaying}
          onPress={() => void pay()}
        />
      }
    >
      <TXText type={fontType.BC_14} color={THEME.supportingText}>
        {languagesJson.getValue('addCash', 'amountToAdd')}
      </TXText>
      <View style={styles.row}>
        <TXText type={fontType.BC_32} weight={FONTS.semiBold}>
          ₹
        </TXText>
        <TextInput
          aria-label={languagesJson.getValue('addCash', 'enterAmount')}
          inputMode="numeric"
          value={amount}
          onChangeText={(text) => setAmount(digitsOf(text))}
          style={styles.field}
        />
      </View>
      <ErrorLine text={error} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    borderBottomColor: THEME.fieldLine,
    borderBottomWidth: 1,
    flexDirection: 'row',
    gap: normalize(8),
  },
  field: {
    color: THEME.text,
    flex: 1,
    fontFamily: FONTS.semiBold,
    fontSize: normalize(32),
    minHeight: 56,
    minWidth: 0,
  },
});
