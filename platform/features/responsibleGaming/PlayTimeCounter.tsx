import { useEffect } from 'react';
import { onAppState } from '@/device/appState';
import { timerEnds, timerStarts } from './playTime';

/** Counts the time that the app is open, for the limit that players may set for themselves. Draws nothing. */
export function PlayTimeCounter() {
  useEffect(() => {
    void timerStarts();
    return onAppState((state) => void (state === 'active' ? timerStarts() : timerEnds()));
  }, []);
  return null;
}
