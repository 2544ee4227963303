import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import { onLongAbsence } from '@/device/longAbsence';
import type { PlatformState } from '../registry/TorvexPlatform';
import { InternetStatus } from './InternetStatus';

/**
 * `onConnectionBack` for screens: they load again what has failed or grown old. The store calls the line restored for
 * some seconds, and a screen that opens meanwhile loads again as well.
 */
export function useConnectionBack(loadAgain: () => void, longMs?: number) {
  const isBack = useSelector(({ authStore }: PlatformState) => authStore.isConnected === InternetStatus.RESTORED);
  const load = useEffectEvent(loadAgain);
  useEffect(() => {
    if (isBack) load();
  }, [isBack]);
  useEffect(() => onLongAbsence(() => load(), longMs), [longMs]);
}
