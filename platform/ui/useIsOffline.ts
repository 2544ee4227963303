import { useLayoutEffect, useState } from 'react';
import { onReachability } from '@/device/reachability';

/** Asked of the phone itself: what has failed may be the store, or all that stands on it. */
export function useIsOffline() {
  const [isOffline, setIsOffline] = useState(false);
  useLayoutEffect(() => onReachability((reachable) => setIsOffline(reachable === false)), []);
  return isOffline;
}
