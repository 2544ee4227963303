import { useEffect } from 'react';
import { gameTableVariables } from '../engine/gameTableVariables';
import { StatSyncService } from '../engine/logs/StatSyncService';

/** By then the first pictures and sounds of the table have been loaded. */
const FIRST_REPORT_MS = 4000;

/** Reports device statistics early in a match and at its end. Renders nothing. */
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
