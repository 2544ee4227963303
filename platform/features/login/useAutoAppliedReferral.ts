import { useEffect, useState } from 'react';
import { showToast } from '@/device/messages';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { autoApplyReferral } from '@/platform/core/session/authActions';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { verifyReferralCode } from './calls';

/** Restores the referral from before the app was closed: a link's code, or the user's choice to enter one. */
function useStoredReferral(code: string, setHaveReferral: (haveReferral: boolean) => void) {
  useEffect(() => {
    if (code) {
      void AsyncStorageProvider.setReferralCodeData({ referralCode: code });
      return;
    }
    let isCurrent = true;
    void AsyncStorageProvider.getReferralCodeData().then((stored) => {
      if (!isCurrent) return;
      if (stored?.referralCode) TorvexPlatform.getStoreInstance()?.dispatch(autoApplyReferral(stored.referralCode));
      else if (stored?.haveReferral) setHaveReferral(true);
    });
    return () => {
      isCurrent = false;
    };
  }, [code, setHaveReferral]);
}

/**
 * Checks the code of the invitation link that opened the app. If it is valid, the user is not asked for one; if not,
 * they can enter another.
 */
export function useAutoAppliedReferral(code: string, setHaveReferral: (haveReferral: boolean) => void) {
  useStoredReferral(code, setHaveReferral);
  const [state, setState] = useState<'checking' | 'applied'>();
  useEffect(() => {
    if (!code) return;
    let isCurrent = true;
    setState('checking');
    setHaveReferral(true);
    void verifyReferralCode(code).then((check) => {
      if (!isCurrent) return;
      setState(check.valid ? 'applied' : undefined);
      if (check.valid) {
        setHaveReferral(false);
        return;
      }
      // Otherwise the next start would check the code and show the message again.
      if (check.isRefused) void AsyncStorageProvider.setReferralCodeData({});
      showToast(check.message);
    });
    return () => {
      isCurrent = false;
    };
  }, [code, setHaveReferral]);
  return code ? state : undefined;
}
