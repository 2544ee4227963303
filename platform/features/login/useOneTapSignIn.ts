import { useEffect, useRef, useState } from 'react';
import { deviceId } from '@/device/deviceInfo';
import { oneTapSignIn } from '@/device/oneTapSignIn';
import { phoneNumberHint } from '@/device/phoneNumberHint';
import { system } from '@/device/system';
import { ERROR_CODE, TRUECALLER_ERROR } from '@/platform/core/constants';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { setTruecallerFlag } from '@/platform/core/session/authActions';
import type { CallError } from './calls';
import {
  oneTapChecked,
  oneTapConfirmed,
  oneTapFailed,
  oneTapFound,
  oneTapPressed,
  oneTapSheetOpened,
  oneTapSkipped,
} from './events';
import type { LoginOperations, ReferralChoice } from './loginOperations';
import { numberFromHint } from './mobileNumber';
import type { SignedInUser } from './SignedInUser';
import { sentCode } from './sentCode';

const BUTTON_DELAY_MS = 500;

interface Options {
  wish: ReferralChoice;
  onValidateTruecallerData: LoginOperations['onValidateTruecallerData'];
  onSignedIn: (user: SignedInUser) => void;
  onLocked: (error: CallError) => void;
  /** The user picked the number that the device suggested. */
  onNumberHint: (number: string) => void;
}

/**
 * Opens the sheet of the one-tap service automatically if the device has it. If it is unavailable or declined, the
 * device's own number is suggested, once, and a button opens the sheet again.
 */
export function useOneTapSignIn(options: Options) {
  const [isUsable, setUsable] = useState(false);
  const [isButtonEnabled, setButtonEnabled] = useState(false);
  const [isValidating, setValidating] = useState(false);
  const hasFallenBack = useRef(false);
  // The sheet may stay open for long, so its result is handled with the latest options.
  const latest = useRef(options);
  useEffect(() => {
    latest.current = options;
  });

  const fallBack = async () => {
    if (hasFallenBack.current) return;
    hasFallenBack.current = true;
    setTimeout(() => setButtonEnabled(true), BUTTON_DELAY_MS);
    const hint = await phoneNumberHint.getPhoneNo().catch(() => '');
    const number = numberFromHint(hint);
    if (number) latest.current.onNumberHint(number);
  };

  const signIn = async (isPressed: boolean) => {
    if (isPressed) oneTapPressed();
    oneTapSheetOpened(latest.current.wish, !isPressed);
    const result = await oneTapSignIn.authenticate().catch((error) => ({ error: reasonOf(error) }));
    if (!('phoneNumber' in result) || !result.phoneNumber) {
      await reportUnfinished(result.error ?? TRUECALLER_ERROR.other, latest.current.wish);
      await fallBack();
      return;
    }
    setValidating(true);
    oneTapConfirmed(result.phoneNumber, latest.current.wish.referralAutoApplied, await deviceId());
    const outcome = await latest.current.onValidateTruecallerData(result, latest.current.wish);
    setValidating(false);
    if (outcome.ok) {
      oneTapChecked();
      latest.current.onSignedIn(outcome.data);
    } else if (outcome.error.code === ERROR_CODE.loginLocked) {
      latest.current.onLocked(outcome.error);
    } else {
      oneTapChecked(outcome.error);
      await fallBack();
    }
  };

  const setUp = async () => {
    const isFound = await prepare();
    setUsable(isFound);
    if (isFound) TorvexPlatform.getStoreInstance()?.dispatch(setTruecallerFlag());
    // A user who has a code to enter is not offered anything else.
    if (await sentCode()) setButtonEnabled(true);
    else if (isFound) await signIn(false);
    else await fallBack();
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: the sheet opens automatically only once, with the screen
  useEffect(() => {
    if (system === 'android') void setUp();
  }, []);

  return { isUsable, isButtonEnabled, isValidating, signIn: () => void signIn(true) };
}

const reasonOf = (error: unknown) => (error instanceof Error ? error.message : String(error));

async function prepare(): Promise<boolean> {
  const { TERMS_CONDITIONS_URL = '', PRIVACY_POLICY_URL = '' } = TorvexPlatform.getUrls() ?? {};
  try {
    await oneTapSignIn.initialize({
      ...TorvexPlatform.getLoginConfig().truecallerConfig,
      termsOfServiceUrl: TERMS_CONDITIONS_URL,
      privacyPolicyUrl: PRIVACY_POLICY_URL,
    });
    const isFound = await oneTapSignIn.isUsable();
    oneTapFound(isFound);
    return isFound;
  } catch (error) {
    oneTapFailed(reasonOf(error));
    return false;
  }
}

async function reportUnfinished(error: string, { referralAutoApplied }: ReferralChoice) {
  if (error === TRUECALLER_ERROR.userDenied || error === TRUECALLER_ERROR.other) {
    oneTapSkipped(referralAutoApplied, await deviceId());
  } else {
    oneTapFailed(error);
  }
}
