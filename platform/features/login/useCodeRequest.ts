import { useEffect, useRef, useState } from 'react';
import { dismissKeyboard } from '@/device/keyboard';
import { ERROR_CODE } from '@/platform/core/constants';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { type CallError, requestOTP } from './calls';
import { codeRequestAnswered, numberSubmitted } from './events';
import type { ReferralChoice } from './loginOperations';
import { showLoginLocked } from './showLoginLocked';

/** Has a one-time code sent to a number. `isPhoneAutoRead`: the device suggested the number. */
export function useCodeRequest(
  referralChoice: ReferralChoice,
  onSent: (phoneNumber: string, isPhoneAutoRead: boolean) => void,
) {
  const [isRequesting, setRequesting] = useState(false);
  const [error, setError] = useState<CallError>();
  // The user may tick the box for a referral code while waiting for the response.
  const latest = useRef({ referralChoice, onSent });
  useEffect(() => {
    latest.current = { referralChoice, onSent };
  });

  const requestCode = async (phoneNumber: string, isPhoneAutoRead: boolean) => {
    if (isRequesting) return;
    setRequesting(true);
    setError(undefined);
    dismissKeyboard();
    const earlierAttempts = await AsyncStorageProvider.getPhoneFieldTryCount();
    void AsyncStorageProvider.setPhoneFieldTryCount(earlierAttempts + 1);
    const eventParams = () => {
      const { haveReferral, referralAutoApplied } = latest.current.referralChoice;
      return { referralAutoApplied, haveReferralCode: haveReferral, isPhoneAutoRead, phoneNumber };
    };
    numberSubmitted(eventParams(), earlierAttempts);

    const outcome = await requestOTP(phoneNumber, isPhoneAutoRead);
    setRequesting(false);
    if (!outcome.ok && outcome.error.code === ERROR_CODE.loginLocked) {
      showLoginLocked(outcome.error.message);
      return;
    }
    codeRequestAnswered(eventParams(), outcome.ok ? undefined : outcome.error);
    if (outcome.ok) latest.current.onSent(phoneNumber, isPhoneAutoRead);
    else setError(outcome.error);
  };
  return { requestCode, isRequesting, error };
}
