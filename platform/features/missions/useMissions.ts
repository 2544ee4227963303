import { useEffect, useEffectEvent, useState } from 'react';
import { onReconnect } from '@/device/onReconnect';
import { addEventListener, EVENTS } from '@/platform/core/events/platformEventBus';
import { getCategoryMissionsList } from './calls';
import { MISSION_CATEGORY, type Mission, type MissionCategory } from './mission';

/**
 * Returns the missions that a page shows among its own content. Reloads them on the event `MISSION_CLAIM_SUCCESS`,
 * which pages also send to themselves when they open, as the player may have made progress. If that fails, the old
 * missions stay.
 */
export function useMissions(page: MissionCategory, onSetMissions?: (hasMissions: boolean) => void): Mission[] {
  const [missions, setMissions] = useState<Mission[]>([]);
  const show = useEffectEvent((list: Mission[]) => {
    setMissions(list);
    onSetMissions?.(list.length > 0);
  });
  useEffect(() => {
    let pending: ReturnType<typeof setTimeout>;
    function load() {
      clearTimeout(pending);
      // When a page opens, its event follows right after the first load. The timeout merges both into one request.
      const timer = setTimeout(async () => {
        const list = await getCategoryMissionsList(MISSION_CATEGORY[page]);
        if (list && timer === pending) show(list);
      });
      pending = timer;
    }
    load();
    const removeListener = addEventListener(EVENTS.MISSION_CLAIM_SUCCESS, page, load);
    const stopReconnect = onReconnect(load);
    return () => {
      clearTimeout(pending);
      stopReconnect();
      removeListener();
    };
  }, [page]);
  return missions;
}
