import { useEffect, useEffectEvent, useState } from 'react';
import { isRoute, navigate } from '@/platform/core/navigation';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { useAuthStore } from '@/platform/core/store/platformState';
import { markFirstViewShown } from '@/platform/ui/firstView';
import { Loader } from '@/platform/ui/Loader';
import { LoginBackdrop } from '../components/LoginBackdrop';
import { LoginForm, type ReferralState } from '../components/LoginForm';
import { TermsConditions } from '../components/TermsConditions';
import { numberPageOpened, numberTyped, referralTicked } from '../events';
import { continueAfterSignIn } from '../finishLogin';
import type { LoginOperations } from '../loginOperations';
import { sentCode } from '../sentCode';
import { showLoginLocked } from '../showLoginLocked';
import { useAutoAppliedReferral } from '../useAutoAppliedReferral';
import { useCodeRequest } from '../useCodeRequest';
import { useOneTapSignIn } from '../useOneTapSignIn';
import { withLoginHoc } from '../withLoginHoc';

type Props = ScreenProps<'Login'> & LoginOperations;

const NEXT_SCREENS = ['OTPVerification', 'ReferralCode'] as const;

function LoginScreen({ navigation, onValidateTruecallerData }: Props) {
  const [hintedNumber, setHintedNumber] = useState('');
  const [haveReferral, setHaveReferral] = useState(false);
  const [tncAccepted, setTncAccepted] = useState(true);
  const { showTncCheckbox } = TorvexPlatform.getLoginConfig();
  const { autoAppliedReferralCode } = useAuthStore();
  const invitation = useAutoAppliedReferral(autoAppliedReferralCode, setHaveReferral);
  const referralAutoApplied = invitation === 'applied';
  const choice = { haveReferral, referralAutoApplied };

  useEffect(() => void markFirstViewShown(), []);
  // Updates the next screens, which may open before an invitation is found or its check has ended.
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only when the referral changes
  useEffect(() => {
    for (const screen of NEXT_SCREENS) if (isRoute(screen)) navigate(screen, choice as never, true);
  }, [haveReferral, referralAutoApplied]);

  const { requestCode, isRequesting, error } = useCodeRequest(choice, (mobile, phoneAutoRead) =>
    navigation.navigate('OTPVerification', { mobile, phoneAutoRead, ...choice }),
  );
  // An effect event, so that `choice` is up to date by the time the stored number has been loaded.
  const enterSentCode = useEffectEvent((sent: Awaited<ReturnType<typeof sentCode>>) => {
    if (!sent) return;
    setHintedNumber(sent.mobile);
    navigation.navigate('OTPVerification', { mobile: sent.mobile, phoneAutoRead: sent.phoneAutoRead, ...choice });
  });
  useEffect(() => void sentCode().then(enterSentCode), []);
  const getOTP = (phoneNumber: string, isPhoneAutoRead: boolean) => {
    if (tncAccepted) void requestCode(phoneNumber, isPhoneAutoRead);
  };

  const oneTap = useOneTapSignIn({
    wish: choice,
    onValidateTruecallerData,
    onSignedIn: (user) =>
      continueAfterSignIn(user.isNewToBrand, haveReferral || referralAutoApplied, () =>
        navigation.navigate('ReferralCode', { fromTruecaller: true, referralAutoApplied }),
      ),
    onLocked: ({ message }) => showLoginLocked(message),
    onNumberHint: (number) => {
      setHintedNumber(number);
      getOTP(number, true);
    },
  });

  const tickReferral = () => {
    referralTicked(!haveReferral, referralAutoApplied);
    setHaveReferral(!haveReferral);
    void AsyncStorageProvider.setReferralCodeData({ haveReferral: !haveReferral });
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
          onGetStartedButtonPressed={(number) => getOTP(number, false)}
          onTrueCallerPressed={oneTap.signIn}
          onReferralButtonPressed={tickReferral}
        />
      </LoginBackdrop>
      <Loader isLoading={oneTap.isValidating} />
    </>
  );
}

export const Login = withLoginHoc(LoginScreen);
