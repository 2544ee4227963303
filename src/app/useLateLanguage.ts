import { useEffect } from 'react';
import { onReconnect } from '@/device/onReconnect';
import { showRequestedLanguage } from '@/platform';
import { isLobbyIdle } from '@/src/lobby/isLobbyIdle';

const CHECK_INTERVAL_MS = 5_000;

/** Shows a language whose texts arrive late. That mounts every screen again, so it waits until the lobby is idle. */
export function useLateLanguage() {
  useEffect(() => {
    const check = () => void showRequestedLanguage(isLobbyIdle);
    const timer = setInterval(check, CHECK_INTERVAL_MS);
    const stop = onReconnect(check);
    return () => {
      clearInterval(timer);
      stop();
    };
  }, []);
}
