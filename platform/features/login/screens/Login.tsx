import { useEffect, useState } from 'react';
import { dismissKeyboard } from '@/device/keyboard';
import { ERROR_CODE } from '@/platform/core/constants';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { useAuthStore } from '@/platform/core/store/platformState';
import { Loader } from '@/platform/ui/Loader';
import { type CallError, requestOTP } from '../calls';
import { LoginBackdrop } from '../components/LoginBackdrop';
import { LoginForm, type ReferralState } from '../components/LoginForm';
import { TermsConditions } from '../components/TermsConditions';
import { numberAnswered, numberEntered, numberPageOpened, numberTyped, referralTicked } from '../events';
import { leadOn } from '../finishLogin';
import type { LoginOperations } from '../loginOperations';
import { showLoginLocked } from '../showLoginLocked';
import { useAutoAppliedReferral } from '../useAutoAppliedReferral';
import { useOneTapSignIn } from '../useOneTapSignIn';
import { withLoginHoc } from '../withLoginHoc';

type Props = ScreenProps<'Login'> & LoginOperations;

function LoginScreen({ navigation, onValidateTruecallerData }: Props) {
  const [hintedNumber, setHintedNumber] = useState('');
  const [haveReferral, setHaveReferral] = useState(false);
  const [tncAccepted, setTncAccepted] = useState(true);
  const [isRequesting, setRequesting] = useState(false);
  const [error, setError] = useState<CallError>();
  const { showTncCheckbox } = TorvexPlatform.getLoginConfig();
  const { autoAppliedReferralCode } = useAuthStore();
  const invitation = useAutoAppliedReferral(autoAppliedReferralCode, setHaveReferral);
  const referralAutoApplied = invitation === 'applied';
  const wish = { haveReferral, referralAutoApplied };

  const getOTP = async (phoneNumber: string, isPhoneAutoRead: boolean) => {
    if (!tncAccepted || isRequesting) return;
    setRequesting(true);
    setError(undefined);
    dismissKeyboard();
    const count = await AsyncStorageProvider.getPhoneFieldTryCount();
    void AsyncStorageProvider.setPhoneFieldTryCount(count + 1);
    const facts = { referralAutoApplied, haveReferralCode: haveReferral, isPhoneAutoRead, phoneNumber };
    numberEntered(facts, count);

    const outcome = await requestOTP(phoneNumber, isPhoneAutoRead);
    setRequesting(false);
    if (!outcome.ok && outcome.error.code === ERROR_CODE.loginLocked) {
      showLoginLocked(outcome.error.message);
      return;
    }
    numberAnswered(facts, outcome.ok ? undefined : outcome.error);
    if (outcome.ok) {
      navigation.navigate('OTPVerification', {
        mobile: phoneNumber,
        phoneAutoRead: isPhoneAutoRead,
        haveReferral,
        referralAutoApplied,
      });
    } else {
      setError(outcome.error);
    }
  };

  const oneTap = useOneTapSignIn({
    wish,
    onValidateTruecallerData,
    onSignedIn: (user) =>
      leadOn(user.isNewToBrand, haveReferral || referralAutoApplied, () =>
        navigation.navigate('ReferralCode', { fromTruecaller: true, referralAutoApplied }),
      ),
    onLocked: ({ message }) => showLoginLocked(message),
    onNumberHint: (number) => {
      setHintedNumber(number);
      void getOTP(number, true);
    },
  });

  const tickReferral = () => {
    referralTicked(!haveReferral, referralAutoApplied);
    setHaveReferral(!haveReferral);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: sent once, when the screen opens
  useEffect(() => numberPageOpened(referralAutoApplied), []);

  const terms = <TermsConditions accepted={tncAccepted} setAccepted={showTncCheckbox ? setTncAccepted : undefined} />;
  const referral: ReferralState = invitation ? { state: invitation } : { state: 'offered', isTicked: haveReferral };
  return (
    <>
      <LoginBackdrop terms={terms}>
        <LoginForm
          mobileNumber={hintedNumber}
          error={error}
          tncAccepted={tncAccepted}
          showButtonLoader={isRequesting}
          showOneTapTC={oneTap.isUsable}
          truecallerButtonEnabled={oneTap.isButtonEnabled}
          referral={referral}
          onNumberAdded={(phoneNumber) => numberTyped(phoneNumber, referralAutoApplied)}
          onGetStartedButtonPressed={(number) => void getOTP(number, false)}
          onTrueCallerPressed={oneTap.signIn}
          onReferralButtonPressed={tickReferral}
        />
      </LoginBackdrop>
      <Loader isLoading={oneTap.isValidating} />
    </>
  );
}

export const Login = withLoginHoc(LoginScreen);
