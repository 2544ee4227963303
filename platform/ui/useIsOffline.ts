import { useLayoutEffect, useState } from 'react';
import { onReachability } from '@/device/reachability';

/**
 * Whether the device is offline. Doesn't ask the store, so that it also works on the page shown when the store fails.
 */
export function useIsOffline() {
  const [isOffline, setIsOffline] = useState(false);
  useLayoutEffect(() => onReachability((reachable) => setIsOffline(reachable === false)), []);
  return isOffline;
}
