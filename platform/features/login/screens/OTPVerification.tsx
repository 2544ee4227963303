import { useEffect, useRef, useState } from 'react';
import { dismissKeyboard } from '@/device/keyboard';
import { sendCTEvent } from '@/platform/core/analytics/sendCTEvent';
import { NetInfoLogger } from '@/platform/core/events/NetInfoLogger';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { AuthenticationEventsCT } from '@/platform/core/session/AuthenticationEventsCT';
import { useAuthStore } from '@/platform/core/store/platformState';
import { requestOTP } from '../calls';
import { LoginBackdrop } from '../components/LoginBackdrop';
import { OTPForm } from '../components/OTPForm';
import { TermsConditions } from '../components/TermsConditions';
import { trackAuthentication } from '../events';
import { leadOn } from '../finishLogin';
import type { LoginOperations } from '../loginOperations';
import { withLoginHoc } from '../withLoginHoc';

type Props = ScreenProps<'OTPVerification'> & LoginOperations;

function OTPVerificationScreen({ navigation, route, onVerifyOTPButtonPressed }: Props) {
  const { mobile, phoneAutoRead, haveReferral, referralAutoApplied } = route.params;
  const { autoAppliedReferralCode, truecallerFlag } = useAuthStore();
  const [isBusy, setBusy] = useState(false);
  const [otpError, setOtpError] = useState<{ message: string }>();
  // Two presses may come before the screen is drawn again.
  const isChecking = useRef(false);

  const facts = {
    haveReferralCode: haveReferral,
    referralAutoApplied,
    referralCode: autoAppliedReferralCode,
    truecallerPresent: truecallerFlag,
    phoneNumber: mobile,
    isPhoneAutoRead: phoneAutoRead,
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: sent once, when the screen opens
  useEffect(() => {
    const pageFacts = { ...NetInfoLogger.getCurrentStatus(), ...facts };
    trackAuthentication('MPF_OTP_ENTRY_PAGE_LOAD', pageFacts);
    sendCTEvent(AuthenticationEventsCT.OTP_ENTRY_PAGE, pageFacts);
  }, []);

  const verify = async (otp: string, isOTPAutoRead: boolean) => {
    if (isChecking.current) return;
    isChecking.current = true;
    setBusy(true);
    dismissKeyboard();
    const outcome = await onVerifyOTPButtonPressed({
      otp,
      phoneNumber: mobile,
      isOTPAutoRead,
      isPhoneAutoRead: phoneAutoRead,
      inviteCode: autoAppliedReferralCode,
      haveReferralCode: haveReferral,
      referralAutoApplied,
    });
    isChecking.current = false;
    setBusy(false);
    if (outcome.ok) leadOn(outcome.data.isNewToBrand, haveReferral, () => navigation.navigate('ReferralCode'));
    else setOtpError(outcome.error);
  };

  const resend = async () => {
    setOtpError(undefined);
    trackAuthentication('MPF_RESEND_OTP', { ...NetInfoLogger.getCurrentStatus(), ...facts });
    setBusy(true);
    const outcome = await requestOTP(mobile, phoneAutoRead);
    setBusy(false);
    if (!outcome.ok) {
      setOtpError(outcome.error);
      return;
    }
    sendCTEvent(AuthenticationEventsCT.RESEND_OTP_SUCCESS, {
      haveReferralCode: haveReferral,
      referralAutoApplied,
      phoneNumber: mobile,
      isPhoneAutoRead: phoneAutoRead,
    });
  };

  const editNumber = () => {
    sendCTEvent(AuthenticationEventsCT.EDIT_PHONE_NUMBER, facts);
    navigation.goBack();
  };
  return (
    <LoginBackdrop terms={<TermsConditions accepted />}>
      <OTPForm
        mobileNumber={mobile}
        otpError={otpError}
        showButtonLoader={isBusy}
        onVerifyOTPButtonPressed={(code, isAutoRead) => void verify(code, isAutoRead)}
        onResendOTPButtonPressed={() => void resend()}
        onEditMobileButtonPressed={editNumber}
      />
    </LoginBackdrop>
  );
}

export const OTPVerification = withLoginHoc(OTPVerificationScreen);
