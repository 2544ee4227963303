import { useEffect } from 'react';
import { gameTableVariables } from '../engine/gameTableVariables';
import { StatSyncService } from '../engine/logs/StatSyncService';

/** By then, the table's first pictures and sounds should have been loaded. */
const FIRST_REPORT_DELAY_MS = 4000;

/** Reports device statistics early in a match and at its end. Renders nothing. */
export function GameProfiler() {
  useEffect(() => {
    const timer = setTimeout(StatSyncService.syncDeviceStats, FIRST_REPORT_DELAY_MS);
    return () => {
      clearTimeout(timer);
      // The statistics contain the number of matches since the app started.
      gameTableVariables.countMatchOfSession();
      StatSyncService.syncDeviceStats();
    };
  }, []);
  return null;
}
