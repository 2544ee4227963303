import { useEffect, useState } from 'react';
import { showToast } from '@/device/messages';
import { verifyReferralCode } from './calls';

/**
 * Checks the code of the invitation link that led here. When it counts, nothing is left to ask; when it does not, the
 * user is offered to enter another one.
 */
export function useAutoAppliedReferral(code: string, setHaveReferral: (haveReferral: boolean) => void) {
  const [state, setState] = useState<'checking' | 'applied'>();
  useEffect(() => {
    if (!code) return;
    let isCurrent = true;
    setState('checking');
    setHaveReferral(true);
    void verifyReferralCode(code).then((check) => {
      if (!isCurrent) return;
      setState(check.valid ? 'applied' : undefined);
      if (check.valid) setHaveReferral(false);
      else showToast(check.message);
    });
    return () => {
      isCurrent = false;
    };
  }, [code, setHaveReferral]);
  return code ? state : undefined;
}
