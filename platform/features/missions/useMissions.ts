import { useEffect, useEffectEvent, useState } from 'react';
import { onReconnect } from '@/device/onReconnect';
import { addEventListener, EVENTS } from '@/platform/core/events/platformEventBus';
import { getCategoryMissionsList } from './calls';
import { MISSION_CATEGORY, type Mission, type MissionCategory } from './mission';

/** Returns a page's missions. If reloading them fails, the old ones stay. */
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
      // Pages also send `MISSION_CLAIM_SUCCESS` when they open. The timeout merges that reload with the first load.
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
