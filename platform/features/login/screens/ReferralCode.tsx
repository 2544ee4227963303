import { useFocusEffect } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { onBackKey } from '@/device/backKey';
import { dismissKeyboard } from '@/device/keyboard';
import { showToast } from '@/device/messages';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { useAuthStore, useProfileStore } from '@/platform/core/store/platformState';
import { exitAlert } from '@/platform/core/utils/exitAlert';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { type CallError, sendReferralCode, verifyReferralCode } from '../calls';
import { AppliedReferral } from '../components/AppliedReferral';
import { LoginBackdrop } from '../components/LoginBackdrop';
import { ReferralCodeForm } from '../components/ReferralCodeForm';
import { TermsConditions } from '../components/TermsConditions';
import {
  type ReferralEventParams,
  referralAttached,
  referralChecked,
  referralEntered,
  referralPageOpened,
  referralSkipped,
} from '../events';
import { finishLogin } from '../finishLogin';

/** Asks a new user for a referral code. Only "Continue" and "Skip" finish the sign-in. */
export function ReferralCode({ navigation, route }: ScreenProps<'ReferralCode'>) {
  const { fromTruecaller = false, referralAutoApplied = false } = route.params ?? {};
  const { autoAppliedReferralCode, userId } = useAuthStore();
  const { mobileNumber: phoneNumber = '' } = useProfileStore();
  const [isApplied, setApplied] = useState(false);
  const [isBusy, setBusy] = useState(false);
  const [error, setError] = useState<CallError>();
  const isMounted = useIsMounted();

  const eventParams: ReferralEventParams = {
    signupMethod: fromTruecaller ? 'Truecaller' : 'OTP',
    phoneNumber,
    // Only means a code that the user enters, not one from an invitation link.
    haveReferralCode: !referralAutoApplied,
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: sent once, when the screen opens
  useEffect(() => referralPageOpened(eventParams, referralAutoApplied), []);
  useFocusEffect(askBeforeExit);
  // The session may end while the user looks for a code. The user must then sign in again.
  useEffect(() => {
    if (!userId) navigation.popTo('Login');
  }, [userId, navigation]);

  const checkCode = async (referralCode: string) => {
    setBusy(true);
    setError(undefined);
    dismissKeyboard();
    referralEntered(eventParams, referralCode);
    const result = await verifyReferralCode(referralCode);
    setBusy(false);
    setApplied(result.valid);
    if (!result.valid) setError(result);
    referralChecked(eventParams, referralCode, result.valid ? undefined : result);
  };

  const attachCode = async (referral_code: string) => {
    setBusy(true);
    const attached = await sendReferralCode(phoneNumber, userId, referral_code);
    setBusy(false);
    if (!attached) {
      setError({ message: languagesJson.getValue('errorMessage', 'errorTryAgain') });
      return;
    }
    referralAttached(eventParams, referral_code, attached);
    if (!attached.success && attached.msg) showToast(attached.msg);
    // The user may have skipped this step meanwhile, and even signed out.
    if (isMounted.current) finishLogin();
  };

  const skip = () => {
    referralSkipped(eventParams);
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
          onContinue={() => void attachCode(autoAppliedReferralCode)}
        />
      ) : (
        <ReferralCodeForm
          linkCode={autoAppliedReferralCode}
          referralCodeApplied={isApplied}
          buttonLoader={isBusy}
          error={error}
          onReferralSubmitButtonPressed={(code) => void (isApplied ? attachCode(code) : checkCode(code))}
          onSkip={skip}
        />
      )}
    </LoginBackdrop>
  );
}

/** The back key asks whether to close the app: the screens below belong to a sign-in that has succeeded. */
const askBeforeExit = () =>
  onBackKey(() => {
    exitAlert();
    return true;
  });
