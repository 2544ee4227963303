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
import { numberCompleted, numberPageOpened, referralTicked } from '../events';
import { continueAfterSignIn } from '../finishLogin';
import { loadSentCode } from '../loadSentCode';
import type { LoginOperations } from '../loginOperations';
import { showLoginLocked } from '../showLoginLocked';
import { useAutoAppliedReferral } from '../useAutoAppliedReferral';
import { useCodeRequest } from '../useCodeRequest';
import { useOneTapSignIn } from '../useOneTapSignIn';
import { withLoginHoc } from '../withLoginHoc';

type Props = ScreenProps<'Login'> & LoginOperations;

/** The screens that may open on top of this one, which stays mounted. */
const NEXT_SCREENS = ['OTPVerification', 'ReferralCode'] as const;
const MERGE_PARAMS = true;

function LoginScreen({ navigation, onValidateTruecallerData }: Props) {
  const [suggestedNumber, setSuggestedNumber] = useState('');
  const [haveReferral, setHaveReferral] = useState(false);
  const [tncAccepted, setTncAccepted] = useState(true);
  const { showTncCheckbox } = TorvexPlatform.getLoginConfig();
  const { autoAppliedReferralCode } = useAuthStore();
  const linkCodeState = useAutoAppliedReferral(autoAppliedReferralCode, setHaveReferral);
  const referralAutoApplied = linkCodeState === 'applied';
  const referralChoice = { haveReferral, referralAutoApplied };

  useEffect(() => void markFirstViewShown(), []);
  // Pass the choice on to a next screen that is already open: the check of an invitation link's code may take longer.
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only when the referral changes
  useEffect(() => {
    for (const screen of NEXT_SCREENS) if (isRoute(screen)) navigate(screen, referralChoice as never, MERGE_PARAMS);
  }, [haveReferral, referralAutoApplied]);

  const { requestCode, isRequesting, error } = useCodeRequest(referralChoice, (mobile, phoneAutoRead) => {
    // Meanwhile, the user may have signed in with one tap.
    if (navigation.isFocused()) navigation.navigate('OTPVerification', { mobile, phoneAutoRead, ...referralChoice });
  });
  // An effect event, so that `referralChoice` is up to date by the time the stored number has been loaded.
  const reopenCodeScreen = useEffectEvent((sent: Awaited<ReturnType<typeof loadSentCode>>) => {
    if (!sent) return;
    setSuggestedNumber(sent.mobile);
    navigation.navigate('OTPVerification', {
      mobile: sent.mobile,
      phoneAutoRead: sent.phoneAutoRead,
      ...referralChoice,
    });
  });
  useEffect(() => void loadSentCode().then(reopenCodeScreen), []);
  const requestCodeIfTermsAccepted = (phoneNumber: string, { isSuggested }: { isSuggested: boolean }) => {
    if (tncAccepted) void requestCode(phoneNumber, isSuggested);
  };

  const oneTap = useOneTapSignIn({
    referralChoice,
    onValidateTruecallerData,
    // Unlike a sign-in with a one-time code, one tap doesn't add an invitation link's code to the account: the next
    // screen does.
    onSignedIn: (user) =>
      continueAfterSignIn(user.isNewToBrand, haveReferral || referralAutoApplied, () =>
        navigation.navigate('ReferralCode', { fromTruecaller: true, referralAutoApplied }),
      ),
    onLocked: ({ message }) => showLoginLocked(message),
    onNumberHint: (number) => {
      if (isRequesting) return;
      setSuggestedNumber(number);
      requestCodeIfTermsAccepted(number, { isSuggested: true });
    },
  });

  const toggleReferral = () => {
    referralTicked(!haveReferral, referralAutoApplied);
    setHaveReferral(!haveReferral);
    void AsyncStorageProvider.setReferralCodeData({ haveReferral: !haveReferral });
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: sent once, when the screen opens
  useEffect(() => numberPageOpened(referralAutoApplied), []);

  const terms = <TermsConditions accepted={tncAccepted} setAccepted={showTncCheckbox ? setTncAccepted : undefined} />;
  const referral: ReferralState = linkCodeState
    ? { state: linkCodeState }
    : { state: 'offered', isTicked: haveReferral };
  return (
    <>
      <LoginBackdrop terms={terms}>
        <LoginForm
          mobileNumber={suggestedNumber}
          error={error}
          tncAccepted={tncAccepted}
          showButtonLoader={isRequesting}
          showOneTapTC={oneTap.isUsable}
          truecallerButtonEnabled={oneTap.isButtonEnabled}
          referral={referral}
          onNumberAdded={(phoneNumber) => numberCompleted(phoneNumber, referralAutoApplied)}
          onGetStartedButtonPressed={(number) => requestCodeIfTermsAccepted(number, { isSuggested: false })}
          onTrueCallerPressed={oneTap.signIn}
          onReferralButtonPressed={toggleReferral}
        />
      </LoginBackdrop>
      <Loader isLoading={oneTap.isValidating} />
    </>
  );
}

export const Login = withLoginHoc(LoginScreen);
