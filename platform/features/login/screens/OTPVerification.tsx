import { useEffect, useRef, useState } from 'react';
import { dismissKeyboard } from '@/device/keyboard';
import { showToast } from '@/device/messages';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { useAuthStore } from '@/platform/core/store/platformState';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { requestOTP } from '../calls';
import { LoginBackdrop } from '../components/LoginBackdrop';
import { type CodeError, OTPForm } from '../components/OTPForm';
import { TermsConditions } from '../components/TermsConditions';
import { codePageOpened, codeResent, editNumberPressed, resendPressed } from '../events';
import { continueAfterSignIn } from '../finishLogin';
import type { LoginOperations } from '../loginOperations';
import { withLoginHoc } from '../withLoginHoc';

const DOUBLE_TAP_MS = 500;

type Props = ScreenProps<'OTPVerification'> & LoginOperations;

/** The screen after the login screen, where the user enters the one-time code from the SMS. */
function OTPVerificationScreen({ navigation, route, onVerifyOTPButtonPressed }: Props) {
  const { mobile, phoneAutoRead, haveReferral, referralAutoApplied } = route.params;
  const { autoAppliedReferralCode } = useAuthStore();
  const [isBusy, setBusy] = useState(false);
  const [isResending, setResending] = useState(false);
  const [otpError, setOtpError] = useState<CodeError>();
  /** Ends the requests of a user who goes back, perhaps to sign in with another number. */
  const leaving = useRef(new AbortController());
  useEffect(() => {
    const controller = new AbortController();
    leaving.current = controller;
    return () => controller.abort();
  }, []);
  // An invitation link may be resolved while the app waits for the response.
  const latestParams = useRef(route.params);
  useEffect(() => {
    latestParams.current = route.params;
  });
  const isChecking = useRef(false);
  const latestCode = useRef({ otp: '', isOTPAutoRead: false, enteredAt: 0 });

  const eventParams = {
    haveReferralCode: haveReferral,
    referralAutoApplied,
    phoneNumber: mobile,
    isPhoneAutoRead: phoneAutoRead,
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: sent once, when the screen opens
  useEffect(() => codePageOpened(eventParams), []);

  // The record of the sent code opens this screen again after a restart, but not for a user who has gone back.
  useEffect(
    () => navigation.addListener('beforeRemove', () => void AsyncStorageProvider.removeSentCode()),
    [navigation],
  );

  const check = async (): Promise<void> => {
    const { otp, isOTPAutoRead } = latestCode.current;
    const entered = {
      otp,
      phoneNumber: mobile,
      isOTPAutoRead,
      isPhoneAutoRead: phoneAutoRead,
      inviteCode: autoAppliedReferralCode,
      haveReferralCode: haveReferral,
      referralAutoApplied,
    };
    const outcome = await onVerifyOTPButtonPressed(entered, leaving.current.signal);
    // The SMS may arrive while a wrong code is being checked. A user who has gone back no longer wants either code.
    if (!outcome.ok && latestCode.current.otp !== otp && !leaving.current.signal.aborted) return check();
    isChecking.current = false;
    setBusy(false);
    if (!outcome.ok) return setOtpError({ ...outcome.error, otp });
    const latest = latestParams.current;
    // The user wants to enter a referral code, or an invitation link was resolved too late for this sign-in.
    const hasUnsentReferral = !entered.referralAutoApplied && (latest.haveReferral || latest.referralAutoApplied);
    continueAfterSignIn(outcome.data.isNewToBrand, hasUnsentReferral, () =>
      navigation.navigate('ReferralCode', { referralAutoApplied: latest.referralAutoApplied }),
    );
  };
  const verify = (otp: string, isOTPAutoRead: boolean) => {
    const previous = latestCode.current;
    latestCode.current = { otp, isOTPAutoRead, enteredAt: Date.now() };
    // Ignore the second tap of a double tap, because a code allows only a few attempts.
    const isDoubleTap = otp === previous.otp && Date.now() - previous.enteredAt < DOUBLE_TAP_MS;
    if (isChecking.current || isDoubleTap) return;
    isChecking.current = true;
    setBusy(true);
    dismissKeyboard();
    void check();
  };

  const resend = async () => {
    setOtpError(undefined);
    resendPressed(eventParams);
    setResending(true);
    const outcome = await requestOTP(mobile, phoneAutoRead, leaving.current.signal);
    setResending(false);
    if (!outcome.ok) {
      setOtpError(outcome.error);
      return;
    }
    codeResent(eventParams);
    showToast(languagesJson.getValue('otp', 'enterOTPInstruction1'));
  };

  const editNumber = () => {
    editNumberPressed(eventParams);
    navigation.goBack();
  };
  return (
    <LoginBackdrop terms={<TermsConditions accepted />}>
      <OTPForm
        mobileNumber={mobile}
        otpError={otpError}
        showButtonLoader={isBusy}
        isResending={isResending}
        onVerifyOTPButtonPressed={verify}
        onResendOTPButtonPressed={() => void resend()}
        onEditMobileButtonPressed={editNumber}
      />
    </LoginBackdrop>
  );
}

export const OTPVerification = withLoginHoc(OTPVerificationScreen);
