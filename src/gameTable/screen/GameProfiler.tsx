import { useEffect } from 'react';
import { gameTableVariables } from '../engine/gameTableVariables';
import { StatSyncService } from '../engine/logs/StatSyncService';

/** After it the first pictures and sounds of the table are loaded. */
const FIRST_REPORT_MS = 4000;

/** Measures the device early in a match and at its end. Draws nothing. */
export function GameProfiler() {
  useEffect(() => {
    const timer = setTimeout(StatSyncService.syncDeviceStats, FIRST_REPORT_MS);
    return () => {
      clearTimeout(timer);
      gameTableVariables.countGame();
      StatSyncService.syncDeviceStats();
    };
  }, []);
  return null;
}
