import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { useMayInterrupt } from '@/platform/core/dialogs/mayInterrupt';
import { hasRoomForNotice, holdNotices } from '@/platform/core/dialogs/openNotice';
import { currentRoute } from '@/platform/core/navigation';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { afterFirstView } from '@/platform/ui/firstView';
import { loadLater } from '@/platform/ui/loadLater';
import type { Policy } from './calls';
import { findPendingPolicies, getConfigData } from './pendingPolicies';

const PolicyUpdatePopup = loadLater(
  async () => (await import('./PolicyUpdatePopup')).PolicyUpdatePopup,
  () => null,
  { isBeside: true },
);

const mayAskNow = () => hasRoomForNotice() && !getConfigData().RESTRICTED_ROUTES.has(currentRoute() ?? '');

/** Once after each sign-in and start: asks the user to agree to policies that have changed. */
export function PolicyUpdatePopupContainer() {
  const [policies, setPolicies] = useState<Policy[]>([]);
  const [isVisible, setIsVisible] = useState(false);
  const mayInterrupt = useMayInterrupt();
  const isConfigured = useSelector(({ splashStore }: PlatformState) => splashStore.status === true);
  useEffect(() => {
    // A first start is quicker than the configuration, which says whether to ask at all.
    if (!isConfigured) return;
    let isMounted = true;
    void afterFirstView()
      .then(findPendingPolicies)
      .then((pending) => {
        if (!isMounted || pending.length === 0) return;
        setPolicies(pending);
        setIsVisible(mayAskNow());
      });
    return () => {
      isMounted = false;
    };
  }, [isConfigured]);

  const isWaiting = policies.length > 0 && !isVisible;
  useEffect(() => {
    if (!isWaiting) return;
    const look = setInterval(() => setIsVisible(mayAskNow()), getConfigData().INTERVAL_WAIT_TIME);
    return () => clearInterval(look);
  }, [isWaiting]);

  const isAsked = policies.length > 0 && isVisible;
  useEffect(() => {
    // Its script may still be on the way: nothing else is to open meanwhile.
    holdNotices('policies', isAsked);
    return () => holdNotices('policies', false);
  }, [isAsked]);

  // A round that begins meanwhile has to be played first.
  return isVisible && mayInterrupt && <PolicyUpdatePopup policies={policies} onAcceptSuccess={() => setPolicies([])} />;
}
