import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { isValidUpi } from '@/platform/core/utils/isValidUpi';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { TextField } from '@/platform/ui/fields/TextField';
import { Icon } from '@/platform/ui/Icon';
import { MainButton } from '@/platform/ui/MainButton';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { PaymentLogo } from '../../components/PaymentLogo';
import { usePaymentInput } from '../../payment/attempt';
import { FormPanel } from '../components/FormPanel';
import type { MethodStep } from '../methodStep';

/** The form for a UPI ID. The player then gets a payment request in the UPI app that the ID belongs to. */
export function UPIDetails({ step }: { step: MethodStep }) {
  const [upiId, setUpiId] = usePaymentInput('');
  const [shouldSave, setShouldSave] = usePaymentInput(true);
  const [isInvalid, setInvalid] = useState(false);
  const changeUpiId = (text: string) => {
    setInvalid(false);
    // Some keyboards add a space after a suggestion.
    setUpiId(text.replace(/\s/g, ''));
  };
  const submit = () => {
    if (step.isPaymentStarted) return;
    if (!isValidUpi(upiId)) return setInvalid(true);
    step.pay({ key: 'upi', paymentType: 'COLLECT', paymentInstrument: upiId, toSave: shouldSave });
  };
  return (
    <FormPanel>
      <View style={styles.logo}>
        <PaymentLogo image="upi" size={normalize(56)} />
      </View>
      <TextField
        onWhite
        autoFocus
        label="UPI ID (eg: abc@okhdfcbank)"
        placeholder="Enter UPI ID"
        inputMode="email"
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        returnKeyType="done"
        value={upiId}
        error={isInvalid ? languagesJson.getValue('addCash', 'upiIdErrorMsg') : ''}
        onChangeText={changeUpiId}
        onSubmitEditing={submit}
      />
      <OpacitySurface
        role="checkbox"
        aria-checked={shouldSave}
        onPress={() => setShouldSave(!shouldSave)}
        style={styles.save}
      >
        <Icon
          name={shouldSave ? 'check-square-fill' : 'square'}
          color={shouldSave ? THEME.onWhite.success : THEME.onWhite.faintText}
        />
        <TXText type={fontType.BC_14} color={THEME.onWhite.text}>
          {languagesJson.getValue('addCash', 'saveUPIId')}
        </TXText>
      </OpacitySurface>
      <MainButton
        onWhite
        title={languagesJson.getValue('addCash', 'continue')}
        isBusy={step.isPaymentStarted}
        onPress={submit}
      />
    </FormPanel>
  );
}

const styles = StyleSheet.create({
  logo: { alignItems: 'center', paddingVertical: normalize(8) },
  save: { alignItems: 'center', flexDirection: 'row', gap: normalize(8), marginBottom: normalize(8), minHeight: 48 },
});
