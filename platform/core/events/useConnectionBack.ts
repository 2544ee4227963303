import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import { onLongAbsence } from '@/device/longAbsence';
import type { PlatformState } from '../registry/TorvexPlatform';
import { InternetStatus } from './InternetStatus';

/**
 * Screens load again what has failed or grown old, once the connection is back, or the app after a long absence. With
 * `longMs` 0 after each absence.
 */
export function useConnectionBack(loadAgain: () => void, longMs?: number) {
  const isBack = useSelector(({ authStore }: PlatformState) => authStore.isConnected === InternetStatus.RESTORED);
  const load = useEffectEvent(loadAgain);
  useEffect(() => {
    if (isBack) load();
  }, [isBack]);
  useEffect(() => onLongAbsence(() => load(), longMs), [longMs]);
}
