import { useLayoutEffect, useState } from 'react';
import { onReachability } from '@/device/reachability';

/** Asks the device instead of the store, because the store itself may have failed. */
export function useIsOffline() {
  const [isOffline, setIsOffline] = useState(false);
  useLayoutEffect(() => onReachability((reachable) => setIsOffline(reachable === false)), []);
  return isOffline;
}
