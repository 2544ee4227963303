import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { newId } from '@/device/ids';
import { paymentSdk } from '@/device/paymentSdk';
import { PaymentProvider } from '@/platform/core/payments/PaymentProvider';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { amountIn } from '@/platform/core/utils/amounts';
import { stringFormatting } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { GradientButtonWithLoader } from '@/platform/ui/GradientButtonWithLoader';
import { PageHeader } from '@/platform/ui/PageHeader';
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
    <View style={styles.page}>
      <PageHeader pageNameCt={languagesJson.getValue('addCash', 'addCash')} goBack={navigation.goBack} />
      <View style={styles.content}>
        <TXText type={fontType.BC_14} color={COLORS.white14}>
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
        {error ? (
          <TXText role="alert" type={fontType.BC_14} color={COLORS.wildWatermelon}>
            {error}
          </TXText>
        ) : null}
        <GradientButtonWithLoader
          buttonLabel={stringFormatting(languagesJson.getValue('addCash', 'payButtonLabel'), [amount])}
          disabled={!Number(amount)}
          inProgress={isPaying}
          showLoader={isPaying}
          onButtonPress={() => void pay()}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: COLORS.BG, flex: 1 },
  content: { gap: normalize(16), padding: normalize(24) },
  row: {
    alignItems: 'center',
    borderBottomColor: COLORS.white14,
    borderBottomWidth: 1,
    flexDirection: 'row',
    gap: normalize(8),
  },
  field: {
    color: COLORS.white,
    flex: 1,
    fontFamily: FONTS.semiBold,
    fontSize: normalize(32),
    minHeight: 56,
    minWidth: 0,
  },
});
