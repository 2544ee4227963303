import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import type { PlatformState } from '../registry/TorvexPlatform';
import { InternetStatus } from './InternetStatus';

/** Screens load again what has failed once the connection is back. */
export function useConnectionBack(loadAgain: () => void) {
  const isBack = useSelector(({ authStore }: PlatformState) => authStore.isConnected === InternetStatus.RESTORED);
  const load = useEffectEvent(loadAgain);
  useEffect(() => {
    if (isBack) load();
  }, [isBack]);
}
