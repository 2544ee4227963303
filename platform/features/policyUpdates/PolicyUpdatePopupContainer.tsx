import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { useMayInterrupt } from '@/platform/core/dialogs/mayInterrupt';
import { canShowNotice, holdNotices } from '@/platform/core/dialogs/openNotice';
import { currentRoute } from '@/platform/core/navigation';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { afterFirstView } from '@/platform/ui/firstView';
import { lazyComponent } from '@/platform/ui/lazyComponent';
import type { Policy } from './calls';
import { findPendingPolicies, getConfigData } from './pendingPolicies';

const PolicyUpdatePopup = lazyComponent(
  async () => (await import('./PolicyUpdatePopup')).PolicyUpdatePopup,
  () => null,
  { isDeferred: true },
);

const canShowPopup = () => canShowNotice() && !getConfigData().RESTRICTED_ROUTES.has(currentRoute() ?? '');

/** Asks the user to accept changed policies, once after each start and each sign-in. */
export function PolicyUpdatePopupContainer() {
  const [policies, setPolicies] = useState<Policy[]>([]);
  /** Whether the popup has opened. Until then, the app tries again at intervals. */
  const [isVisible, setIsVisible] = useState(false);
  const mayInterrupt = useMayInterrupt();
  const isConfigured = useSelector(({ splashStore }: PlatformState) => splashStore.status === true);
  useEffect(() => {
    // The remote configuration says whether to ask at all. On the first start, it may not have loaded yet.
    if (!isConfigured) return;
    let isMounted = true;
    void afterFirstView()
      .then(findPendingPolicies)
      .then((pending) => {
        if (!isMounted || pending.length === 0) return;
        setPolicies(pending);
        setIsVisible(canShowPopup());
      });
    return () => {
      isMounted = false;
    };
  }, [isConfigured]);

  const isWaiting = policies.length > 0 && !isVisible;
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setInterval(() => setIsVisible(canShowPopup()), getConfigData().INTERVAL_WAIT_TIME);
    return () => clearInterval(timer);
  }, [isWaiting]);

  const isPopupOpen = policies.length > 0 && isVisible;
  useEffect(() => {
    // The popup's code may still be loading, and nothing else should open meanwhile.
    holdNotices('policies', isPopupOpen);
    return () => holdNotices('policies', false);
  }, [isPopupOpen]);

  // A tournament round may start while the popup is open. The popup is then hidden until the match is over. Once it has
  // closed, it stays mounted: mounting it again would be tracked as showing it.
  const isHidden = isPopupOpen && !mayInterrupt;
  return isVisible && !isHidden && <PolicyUpdatePopup policies={policies} onAcceptSuccess={() => setPolicies([])} />;
}
