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
  oneTapAvailabilityChecked,
  oneTapChecked,
  oneTapConfirmed,
  oneTapFailed,
  oneTapPressed,
  oneTapSheetOpened,
  oneTapSkipped,
} from './events';
import { loadSentCode } from './loadSentCode';
import type { LoginOperations, ReferralChoice } from './loginOperations';
import { numberFromHint } from './mobileNumber';
import type { SignedInUser } from './SignedInUser';

const RETRY_BUTTON_DELAY_MS = 500;

interface Options {
  referralChoice: ReferralChoice;
  onValidateTruecallerData: LoginOperations['onValidateTruecallerData'];
  onSignedIn: (user: SignedInUser) => void;
  /** The server refuses to sign this user in, until support unlocks the number. */
  onLocked: (error: CallError) => void;
  /** The user picked the number that the device suggested. */
  onNumberHint: (number: string) => void;
}

/**
 * Sign-in with one tap, on Android: Truecaller's sheet opens automatically and asks whether to pass on the number. If
 * the user declines, or without Truecaller, the phone suggests its own numbers, once. A button opens the sheet again.
 */
export function useOneTapSignIn(options: Options) {
  const [isUsable, setUsable] = useState(false);
  const [isButtonEnabled, setButtonEnabled] = useState(false);
  const [isValidating, setValidating] = useState(false);
  const hasSuggestedNumber = useRef(false);
  // The sheet may stay open for long, so its result is handled with the latest options.
  const latest = useRef(options);
  useEffect(() => {
    latest.current = options;
  });

  const suggestNumber = async () => {
    if (hasSuggestedNumber.current) return;
    hasSuggestedNumber.current = true;
    setTimeout(() => setButtonEnabled(true), RETRY_BUTTON_DELAY_MS);
    const hint = await phoneNumberHint.getPhoneNo().catch(() => '');
    const number = numberFromHint(hint);
    if (number) latest.current.onNumberHint(number);
  };

  const openSheet = async ({ isAutomatic }: { isAutomatic: boolean }) => {
    if (!isAutomatic) oneTapPressed();
    oneTapSheetOpened(latest.current.referralChoice, isAutomatic);
    const result = await oneTapSignIn.authenticate().catch((error) => ({ error: reasonOf(error) }));
    if (!('phoneNumber' in result) || !result.phoneNumber) {
      await trackSkippedOrFailed(result.error ?? TRUECALLER_ERROR.other, latest.current.referralChoice);
      await suggestNumber();
      return;
    }
    setValidating(true);
    oneTapConfirmed(result.phoneNumber, latest.current.referralChoice.referralAutoApplied, await deviceId());
    const outcome = await latest.current.onValidateTruecallerData(result, latest.current.referralChoice);
    setValidating(false);
    if (outcome.ok) {
      oneTapChecked();
      latest.current.onSignedIn(outcome.data);
    } else if (outcome.error.code === ERROR_CODE.loginLocked) {
      latest.current.onLocked(outcome.error);
    } else {
      oneTapChecked(outcome.error);
      await suggestNumber();
    }
  };

  const setUp = async () => {
    const isAvailable = await initializeService();
    setUsable(isAvailable);
    if (isAvailable) TorvexPlatform.getStoreInstance()?.dispatch(setTruecallerFlag());
    // If a code was sent before the app was closed, its screen opens instead of the sheet.
    if (await loadSentCode()) setButtonEnabled(true);
    else if (isAvailable) await openSheet({ isAutomatic: true });
    else await suggestNumber();
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: the sheet opens automatically only once, with the screen
  useEffect(() => {
    if (system === 'android') void setUp();
  }, []);

  return { isUsable, isButtonEnabled, isValidating, signIn: () => void openSheet({ isAutomatic: false }) };
}

const reasonOf = (error: unknown) => (error instanceof Error ? error.message : String(error));

async function initializeService(): Promise<boolean> {
  const { TERMS_CONDITIONS_URL = '', PRIVACY_POLICY_URL = '' } = TorvexPlatform.getUrls() ?? {};
  try {
    await oneTapSignIn.initialize({
      ...TorvexPlatform.getLoginConfig().truecallerConfig,
      termsOfServiceUrl: TERMS_CONDITIONS_URL,
      privacyPolicyUrl: PRIVACY_POLICY_URL,
    });
    const isAvailable = await oneTapSignIn.isUsable();
    oneTapAvailabilityChecked(isAvailable);
    return isAvailable;
  } catch (error) {
    oneTapFailed(reasonOf(error));
    return false;
  }
}

async function trackSkippedOrFailed(error: string, { referralAutoApplied }: ReferralChoice) {
  // `other`: the sheet closed without a result.
  if (error === TRUECALLER_ERROR.userDenied || error === TRUECALLER_ERROR.other) {
    oneTapSkipped(referralAutoApplied, await deviceId());
  } else {
    oneTapFailed(error);
  }
}
