import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { GradientButtonWithLoader } from '@/platform/ui/GradientButtonWithLoader';
import { OTP_CHAR_LENGTH } from '../oneTimeCode';
import { BUTTON_GRADIENT, formStyles, SPINNER_COLOR } from './formStyles';
import { OTPCountdownTimer } from './OTPCountdownTimer';
import { OTPInput } from './OTPInput';

interface Props {
  mobileNumber: string;
  /** A new record for each failure, also when its text is the same. */
  otpError?: { message: string };
  showButtonLoader: boolean;
  onVerifyOTPButtonPressed: (code: string, isAutoRead: boolean) => void;
  onResendOTPButtonPressed: () => void;
  onEditMobileButtonPressed: () => void;
}

export function OTPForm(props: Props) {
  const { mobileNumber, otpError, showButtonLoader, onVerifyOTPButtonPressed } = props;
  const [code, setCode] = useState('');
  const [errorText, setErrorText] = useState('');
  useEffect(() => setErrorText(otpError?.message ?? ''), [otpError]);

  const enter = (next: string, isAutoRead: boolean) => {
    setErrorText('');
    setCode(next);
    if (isAutoRead) onVerifyOTPButtonPressed(next, true);
  };
  return (
    <View>
      <TXText role="heading" type={fontType.BC_22} weight={FONTS.semiBold} style={formStyles.title}>
        {languagesJson.getValue('otp', 'title')}
      </TXText>
      <TXText type={fontType.BC_13} color={COLORS.white7} style={formStyles.subtitle}>
        {languagesJson.getValue('otp', 'enterOTPInstruction1')}
        {'\n'}
        {languagesJson.getValue('otp', 'enterOTPInstruction2')} {mobileNumber}.{' '}
        <TXText role="link" onPress={props.onEditMobileButtonPressed} weight={FONTS.semiBold} style={styles.edit}>
          {languagesJson.getValue('otp', 'edit')}
        </TXText>
      </TXText>
      <View style={styles.boxes}>
        <OTPInput label={languagesJson.getValue('otp', 'title')} isWrong={errorText !== ''} onOTPEntered={enter} />
      </View>
      {errorText !== '' && (
        <TXText role="alert" type={fontType.BC_12} style={formStyles.error}>
          {errorText}
        </TXText>
      )}
      <GradientButtonWithLoader
        buttonLabel={languagesJson.getValue('otp', 'verify')}
        onButtonPress={() => onVerifyOTPButtonPressed(code, false)}
        disabled={code.length < OTP_CHAR_LENGTH}
        showLoader={showButtonLoader}
        loaderColor={SPINNER_COLOR}
        enabledGradientArray={BUTTON_GRADIENT}
        disableGradientArray={['#01C981aa', '#009C4Daa']}
        customButtonContainerStyle={formStyles.button}
        customDisabledLabelStyle={formStyles.disabledLabel}
        testID="verify"
      />
      <OTPCountdownTimer onResedOTPButtonPressed={props.onResendOTPButtonPressed} />
    </View>
  );
}

const styles = StyleSheet.create({
  edit: { textDecorationLine: 'underline' },
  boxes: { marginTop: normalize(24) },
});
