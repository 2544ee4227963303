import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import { onLongAbsence } from '@/device/longAbsence';
import type { PlatformState } from '../registry/TorvexPlatform';
import { InternetStatus } from './InternetStatus';

/**
 * Reloads a screen's data when the internet connection returns, and when the player returns to the app after at least
 * `minAbsenceMs` (a minute by default). The connection counts as restored for some seconds: a screen that opens during
 * that time reloads as well.
 */
export function useOnReconnect(reload: () => void, minAbsenceMs?: number) {
  const isRestored = useSelector(({ authStore }: PlatformState) => authStore.isConnected === InternetStatus.RESTORED);
  const latestReload = useEffectEvent(reload);
  useEffect(() => {
    if (isRestored) latestReload();
  }, [isRestored]);
  useEffect(() => onLongAbsence(() => latestReload(), minAbsenceMs), [minAbsenceMs]);
}
