import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import { onLongAbsence } from '@/device/longAbsence';
import type { PlatformState } from '../registry/TorvexPlatform';
import { InternetStatus } from './InternetStatus';

/**
 * `onReconnect` for screens, to reload what has failed or is out of date. The connection counts as restored for
 * some seconds: a screen that opens during that time reloads as well.
 */
export function useOnReconnect(reload: () => void, longMs?: number) {
  const isRestored = useSelector(({ authStore }: PlatformState) => authStore.isConnected === InternetStatus.RESTORED);
  const load = useEffectEvent(reload);
  useEffect(() => {
    if (isRestored) load();
  }, [isRestored]);
  useEffect(() => onLongAbsence(() => load(), longMs), [longMs]);
}
