import { useEffect, useState } from 'react';
import { showToast } from '@/device/messages';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { autoApplyReferral } from '@/platform/core/session/authActions';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { verifyReferralCode } from './calls';

/** Stores the code of an invitation link. Without a link, restores the code or the ticked checkbox from storage. */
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
 * Checks the code of the invitation link that opened the app. Returns undefined if there is no valid one. The user
 * can then enter another, with the checkbox that `setHaveReferral` sets.
 */
export function useAutoAppliedReferral(code: string, setHaveReferral: (haveReferral: boolean) => void) {
  useStoredReferral(code, setHaveReferral);
  const [state, setState] = useState<'checking' | 'applied'>();
  useEffect(() => {
    if (!code) return;
    let isCurrent = true;
    setState('checking');
    // If the user signs in before the check is done, the referral code screen opens and offers this code.
    setHaveReferral(true);
    void verifyReferralCode(code).then((check) => {
      if (!isCurrent) return;
      setState(check.valid ? 'applied' : undefined);
      if (check.valid) {
        setHaveReferral(false);
        return;
      }
      // Forget a refused code: otherwise the next start of the app would check it and show the message again.
      if (check.isRefused) void AsyncStorageProvider.setReferralCodeData({});
      showToast(check.message);
    });
    return () => {
      isCurrent = false;
    };
  }, [code, setHaveReferral]);
  return code ? state : undefined;
}
