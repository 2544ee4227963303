import { useEffect, useState } from 'react';
import { showToast } from '@/device/messages';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { autoApplyReferral } from '@/platform/core/session/authActions';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { verifyReferralCode } from './calls';

/** The referral that was begun with before the app was closed: a link's code, or the wish to enter one. */
function useKeptReferral(code: string, setHaveReferral: (haveReferral: boolean) => void) {
  useEffect(() => {
    if (code) {
      void AsyncStorageProvider.setReferralCodeData({ referralCode: code });
      return;
    }
    let isCurrent = true;
    void AsyncStorageProvider.getReferralCodeData().then((kept) => {
      if (!isCurrent) return;
      if (kept?.referralCode) TorvexPlatform.getStoreInstance()?.dispatch(autoApplyReferral(kept.referralCode));
      else if (kept?.haveReferral) setHaveReferral(true);
    });
    return () => {
      isCurrent = false;
    };
  }, [code, setHaveReferral]);
}

/**
 * Checks the code of the invitation link that led here. When it counts, nothing is left to ask; when it does not, the
 * user is offered to enter another one.
 */
export function useAutoAppliedReferral(code: string, setHaveReferral: (haveReferral: boolean) => void) {
  useKeptReferral(code, setHaveReferral);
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
      // The next start would ask for it, and say so, again.
      if (check.isRefused) void AsyncStorageProvider.setReferralCodeData({});
      showToast(check.message);
    });
    return () => {
      isCurrent = false;
    };
  }, [code, setHaveReferral]);
  return code ? state : undefined;
}
