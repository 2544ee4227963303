import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { KYC_STATUS_CODE } from '@/platform/core/constants';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { isValidUpi } from '@/platform/core/utils/statuses';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { TextField } from '@/platform/ui/fields/TextField';
import { Icon } from '@/platform/ui/Icon';
import { MainButton } from '@/platform/ui/MainButton';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Screen } from '@/platform/ui/Screen';
import { useIsOpen } from '@/platform/ui/useIsOpen';
import { verifyUPIKyc } from '../calls';
import { HowToFindUpi } from '../components/HowToFindUpi';
import { RestrictedStates } from '../components/RestrictedStates';
import { upiAdded, upiAnswered } from '../events';
import { returnToWithdrawal } from '../returnToWithdrawal';

/** Adds a UPI ID to send winnings to. */
export function UPIVerification({ navigation }: ScreenProps<'UpiVerification'>) {
  const [upiHandle, setUpiHandle] = useState('');
  const [serverError, setServerError] = useState('');
  /** The same ID would be refused again. */
  const [isRefused, setRefused] = useState(false);
  const [isSending, setSending] = useState(false);
  const [isHelpOpen, setHelpOpen] = useState(false);
  const isOpen = useIsOpen();
  const isValid = isValidUpi(upiHandle);
  const localError = upiHandle !== '' && !isValid ? 'Enter a valid UPI ID' : '';

  const type = (text: string) => {
    setUpiHandle(text);
    setServerError('');
    setRefused(false);
  };
  const refuse = (reason: string, shown = reason) => {
    setRefused(true);
    setServerError(shown);
    upiAnswered(false, reason);
  };

  const submit = async () => {
    setSending(true);
    setServerError('');
    const answer = await verifyUPIKyc(upiHandle);
    if (!isOpen.current) return;
    setSending(false);
    if ('failure' in answer) {
      setServerError(answer.failure);
      upiAdded(upiHandle, 'failure', 'Server Failure');
      upiAnswered(false, 'Server Failure');
    } else if (answer.upiValid === false) {
      refuse('Invalid UPI id', answer.errorMsg || languagesJson.getValue('addCash', 'upiIdErrorMsg'));
    } else if (answer.status === KYC_STATUS_CODE.REJECTED) {
      refuse(answer.displayMessage || languagesJson.getValue('addCash', 'upiIdErrorMsg'));
    } else {
      upiAnswered(true);
      upiAdded(upiHandle, 'success');
      returnToWithdrawal();
    }
  };

  return (
    <>
      <Screen
        title="UPI Verification"
        onBack={navigation.goBack}
        footer={
          <MainButton
            title="Add UPI"
            disabled={!isValid || isRefused}
            isBusy={isSending}
            onPress={() => void submit()}
          />
        }
      >
        <View style={styles.row}>
          <TXText type={fontType.BC_12} color={THEME.supportingText}>
            UPI ID
          </TXText>
          <OpacitySurface onPress={() => setHelpOpen(true)} style={styles.link}>
            <TXText type={fontType.BC_12} color={THEME.accent}>
              How to find UPI
            </TXText>
            <Icon name="question" size={normalize(16)} color={THEME.accent} />
          </OpacitySurface>
        </View>
        <TextField
          aria-label="UPI ID"
          placeholder="Enter UPI ID"
          inputMode="email"
          autoCapitalize="none"
          autoCorrect={false}
          value={upiHandle}
          onChangeText={type}
          error={localError || serverError}
          end={
            upiHandle !== '' && (
              <OpacitySurface aria-label="Clear" onPress={() => type('')} style={styles.clear}>
                <Icon name="x-circle-fill" size={normalize(20)} color={THEME.faintText} />
              </OpacitySurface>
            )
          }
        />
        <RestrictedStates />
      </Screen>
      {isHelpOpen && <HowToFindUpi onClose={() => setHelpOpen(false)} />}
    </>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between', marginBottom: -normalize(12) },
  link: { alignItems: 'center', flexDirection: 'row', gap: normalize(4), minHeight: normalize(48) },
  clear: { alignItems: 'flex-end', height: normalize(48), justifyContent: 'center', width: normalize(40) },
});
