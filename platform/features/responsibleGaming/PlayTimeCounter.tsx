import { useEffect } from 'react';
import { onAppState } from '@/device/appState';
import { useAuthStore } from '@/platform/core/store/platformState';
import { timerEnds, timerStarts } from './playTime';

/** Measures how long the app is open, for the time limit that players can set for themselves. Renders nothing. */
export function PlayTimeCounter() {
  const { isLoggingOut } = useAuthStore();
  useEffect(() => {
    // Count the time until the logout, too: the limit still applies if the player signs in again today.
    if (isLoggingOut) return void timerEnds();
    void timerStarts();
    return onAppState((state) => void (state === 'active' ? timerStarts() : timerEnds()));
  }, [isLoggingOut]);
  return null;
}
