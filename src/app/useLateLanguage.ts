import { useEffect } from 'react';
import { onConnectionBack } from '@/device/connectionBack';
import { showWantedLanguage } from '@/platform';
import { isLobbyFree } from '@/src/lobby/isLobbyFree';

const LOOK_EVERY_MS = 5_000;

/** Shows a language whose texts were lost or late. It draws all screens anew: no match or form may vanish by that. */
export function useLateLanguage() {
  useEffect(() => {
    const look = () => void showWantedLanguage(isLobbyFree);
    const timer = setInterval(look, LOOK_EVERY_MS);
    const stop = onConnectionBack(look);
    return () => {
      clearInterval(timer);
      stop();
    };
  }, []);
}
