import { useEffect, useRef, useState } from 'react';
import { deviceId } from '@/device/facts';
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
import type { LoginOperations, ReferralWish } from './loginOperations';
import { numberFromHint } from './mobileNumber';
import type { SignedInUser } from './SignedInUser';
import { sentCode } from './sentCode';

const BUTTON_DELAY_MS = 500;

interface Options {
  wish: ReferralWish;
  onValidateTruecallerData: LoginOperations['onValidateTruecallerData'];
  onSignedIn: (user: SignedInUser) => void;
  onLocked: (error: CallError) => void;
  /** The user has picked the number that the phone offered. */
  onNumberHint: (number: string) => void;
}

/**
 * The sheet of the one-tap service opens by itself where the phone has it. When it cannot or may not be used, the
 * phone's own number is offered, once, and the sheet waits behind a button.
 */
export function useOneTapSignIn(options: Options) {
  const [isUsable, setUsable] = useState(false);
  const [isButtonEnabled, setButtonEnabled] = useState(false);
  const [isValidating, setValidating] = useState(false);
  const hasFallenBack = useRef(false);
  // The sheet may stay open for long; what it leads to counts as things stand by then.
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
    // Whoever has a code to enter is offered nothing else.
    if (await sentCode()) setButtonEnabled(true);
    else if (isFound) await signIn(false);
    else await fallBack();
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: the sheet opens by itself once, with the screen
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

async function reportUnfinished(error: string, { referralAutoApplied }: ReferralWish) {
  if (error === TRUECALLER_ERROR.userDenied || error === TRUECALLER_ERROR.other) {
    oneTapSkipped(referralAutoApplied, await deviceId());
  } else {
    oneTapFailed(error);
  }
}
