import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { stringFormatting } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { ErrorLine } from '@/platform/ui/fields/ErrorLine';
import { StaysEditable } from '@/platform/ui/fields/fieldLock';
import { MainButton } from '@/platform/ui/MainButton';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { OTP_CHAR_LENGTH } from '../oneTimeCode';
import { formStyles } from './formStyles';
import { OTPCountdownTimer } from './OTPCountdownTimer';
import { OTPInput } from './OTPInput';

export interface CodeError {
  message: string;
  /** The code that the error is about, unless it is about sending a new one. */
  otp?: string;
}

interface Props {
  mobileNumber: string;
  /** A new object for each error, even if the text is the same. */
  otpError?: CodeError;
  showButtonLoader: boolean;
  isResending: boolean;
  /** `isAutoRead`: the code was submitted automatically, not with the button. */
  onVerifyOTPButtonPressed: (code: string, isAutoRead: boolean) => void;
  onResendOTPButtonPressed: () => void;
  onEditMobileButtonPressed: () => void;
}

export function OTPForm(props: Props) {
  const { mobileNumber, otpError, showButtonLoader, isResending, onVerifyOTPButtonPressed } = props;
  const [code, setCode] = useState('');
  const [resendCount, setResendCount] = useState(0);
  const [errorText, setErrorText] = useState('');
  const showError = useEffectEvent((error?: CodeError) => {
    // The user may have entered another code since.
    const isOutdated = error?.otp !== undefined && error.otp !== code;
    setErrorText(isOutdated ? '' : (error?.message ?? ''));
  });
  useEffect(() => showError(otpError), [otpError]);
  const isComplete = code.length === OTP_CHAR_LENGTH;

  const changeCode = (next: string, isAutoRead: boolean) => {
    setErrorText('');
    setCode(next);
    if (isAutoRead) onVerifyOTPButtonPressed(next, true);
  };
  const resend = () => {
    setCode('');
    setResendCount(resendCount + 1);
    props.onResendOTPButtonPressed();
  };
  const verify = () => {
    if (isComplete) onVerifyOTPButtonPressed(code, false);
  };
  return (
    <View>
      <TXText role="heading" type={fontType.BC_22} weight={FONTS.semiBold} style={formStyles.title}>
        {languagesJson.getValue('otp', 'title')}
      </TXText>
      <TXText type={fontType.BC_13} color={THEME.supportingText} style={formStyles.subtitle}>
        {languagesJson.getValue('otp', 'enterOTPInstruction1')}
      </TXText>
      <View style={styles.number}>
        <TXText type={fontType.BC_13} color={THEME.supportingText}>
          {languagesJson.getValue('otp', 'enterOTPInstruction2')} {mobileNumber}.
        </TXText>
        <OpacitySurface onPress={props.onEditMobileButtonPressed} style={styles.edit}>
          <TXText type={fontType.BC_13} weight={FONTS.semiBold} style={styles.editLabel}>
            {languagesJson.getValue('otp', 'edit')}
          </TXText>
        </OpacitySurface>
      </View>
      <View style={styles.boxes}>
        <StaysEditable value>
          <OTPInput
            // A new key empties the boxes for a new code, and focuses them.
            key={resendCount}
            label={stringFormatting(languagesJson.getValue('otp', 'enterOTPMessage'), [mobileNumber])}
            isWrong={errorText !== ''}
            onOTPEntered={changeCode}
            onSubmit={verify}
          />
        </StaysEditable>
      </View>
      <View style={styles.error}>
        <ErrorLine text={errorText} />
      </View>
      <MainButton
        title={languagesJson.getValue('otp', 'verify')}
        disabled={!isComplete}
        // While a new code is requested, its SMS may arrive before the server's response, so a complete code can be
        // verified.
        isBusy={showButtonLoader || (isResending && !isComplete)}
        onPress={verify}
        testID="verify"
      />
      <OTPCountdownTimer onResedOTPButtonPressed={resend} />
    </View>
  );
}

const styles = StyleSheet.create({
  // Negative, so that the large touch area of the "Edit" link doesn't move the lines apart.
  number: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center', marginVertical: -12 },
  edit: { justifyContent: 'center', minHeight: 48, paddingHorizontal: 8 },
  editLabel: { textDecorationLine: 'underline' },
  boxes: { marginTop: normalize(20) },
  // Aligned with the first box.
  error: { marginHorizontal: normalize(36) },
});
