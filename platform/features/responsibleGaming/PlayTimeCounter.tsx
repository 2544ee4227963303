import { useEffect } from 'react';
import { onAppState } from '@/device/appState';
import { timerEnds, timerStarts } from './playTime';

/** Measures how long the app is open, for the time limit that players can set for themselves. Renders nothing. */
export function PlayTimeCounter() {
  useEffect(() => {
    void timerStarts();
    return onAppState((state) => void (state === 'active' ? timerStarts() : timerEnds()));
  }, []);
  return null;
}
