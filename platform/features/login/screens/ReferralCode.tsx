import { useFocusEffect } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { onBackKey } from '@/device/backKey';
import { dismissKeyboard } from '@/device/keyboard';
import { showToast } from '@/device/messages';
import { sendCTEvent } from '@/platform/core/analytics/sendCTEvent';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { AuthenticationEventsCT } from '@/platform/core/session/AuthenticationEventsCT';
import { useAuthStore, useProfileStore } from '@/platform/core/store/platformState';
import { exitAlert } from '@/platform/core/utils/exitAlert';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { type CallError, sendReferralCode, verifyReferralCode } from '../calls';
import { AppliedReferral } from '../components/AppliedReferral';
import { LoginBackdrop } from '../components/LoginBackdrop';
import { ReferralCodeForm } from '../components/ReferralCodeForm';
import { TermsConditions } from '../components/TermsConditions';
import { trackAuthentication } from '../events';
import { finishLogin } from '../finishLogin';

/** The account exists already: every way out of here finishes the sign-in, and none leads back. */
export function ReferralCode({ navigation, route }: ScreenProps<'ReferralCode'>) {
  const { fromTruecaller = false, referralAutoApplied = false } = route.params ?? {};
  const { autoAppliedReferralCode, truecallerFlag, userId } = useAuthStore();
  const { mobileNumber: phoneNumber = '' } = useProfileStore();
  const [isApplied, setApplied] = useState(false);
  const [isBusy, setBusy] = useState(false);
  const [error, setError] = useState<CallError>();

  const signupMethod = fromTruecaller ? 'Truecaller' : 'OTP';
  const haveReferralCode = !referralAutoApplied;
  const facts = { signupMethod, phoneNumber, haveReferralCode, truecallerPresent: truecallerFlag };
  // biome-ignore lint/correctness/useExhaustiveDependencies: sent once, when the screen opens
  useEffect(() => {
    trackAuthentication('MPF_REFERRAL_CODE_PAGE_LOAD', { ...facts, referralAutoApplied });
    sendCTEvent(AuthenticationEventsCT.REFERRAL_CODE_PAGE_LOAD, { ...facts, referralAutoApplied });
  }, []);
  useFocusEffect(askBeforeExit);
  // The session may end while the user looks for a code: nobody is signed in then.
  useEffect(() => {
    if (!userId) navigation.popTo('Login');
  }, [userId, navigation]);

  const check = async (referralCode: string) => {
    setBusy(true);
    setError(undefined);
    dismissKeyboard();
    trackAuthentication('MPF_REFERRAL_CODE_ENTERED', { ...facts, referralCode });
    sendCTEvent(AuthenticationEventsCT.REFERRAL_CODE_ENTERED, { ...facts, referralCode });
    const result = await verifyReferralCode(referralCode);
    setBusy(false);
    setApplied(result.valid);
    if (!result.valid) setError(result);
    const status = {
      ...facts,
      referralCode,
      referralCodeSuccess: result.valid,
      ...(!result.valid && { error: result.message }),
    };
    trackAuthentication('MPF_REFERRAL_CODE_STATUS', status);
    sendCTEvent(AuthenticationEventsCT.REFERRAL_CODE_STATUS, status);
  };

  const attach = async (referral_code: string) => {
    setBusy(true);
    const outcome = await sendReferralCode(phoneNumber, userId, referral_code);
    setBusy(false);
    const attached = outcome.ok ? outcome.data?.body : undefined;
    if (!attached) {
      setError({ message: languagesJson.getValue('errorMessage', 'errorTryAgain') });
      return;
    }
    const result = {
      ...facts,
      userId,
      referral_code,
      referralCodeSuccess: attached.success,
      ...(attached.msg && { message: attached.msg }),
      success: Boolean(attached.success),
    };
    trackAuthentication('MPF_REFERRAL_CONTINUE', result);
    sendCTEvent(AuthenticationEventsCT.REFERRAL_CODE_CONTINUE, result);
    if (!attached.success && attached.msg) showToast(attached.msg);
    finishLogin();
  };

  const skip = () => {
    const skipped = { phoneNumber, userId, signupMethod, haveReferralCode, truecallerFlag };
    trackAuthentication('MPF_REFERRAL_CODE_SKIP', skipped);
    sendCTEvent(AuthenticationEventsCT.REFERRAL_CODE_SKIP, skipped);
    finishLogin();
  };

  return (
    <LoginBackdrop isLogoSmall={referralAutoApplied} terms={<TermsConditions accepted />}>
      {referralAutoApplied ? (
        <AppliedReferral
          mobileNumber={phoneNumber}
          code={autoAppliedReferralCode}
          errorMessage={error?.message ?? ''}
          buttonLoader={isBusy}
          onContinue={() => void attach(autoAppliedReferralCode)}
        />
      ) : (
        <ReferralCodeForm
          referralCodeApplied={isApplied}
          buttonLoader={isBusy}
          error={error}
          onReferralSubmitButtonPressed={(code) => void (isApplied ? attach(code) : check(code))}
          onSkip={skip}
        />
      )}
    </LoginBackdrop>
  );
}

const askBeforeExit = () =>
  onBackKey(() => {
    exitAlert();
    return true;
  });
