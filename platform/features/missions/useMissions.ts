import { useEffect, useEffectEvent, useState } from 'react';
import { onConnectionBack } from '@/device/connectionBack';
import { addEventListener, EVENTS } from '@/platform/core/events/platformEventBus';
import { getCategoryMissionsList } from './calls';
import { MISSION_CATEGORY, type Mission, type MissionCategory } from './mission';

/** The missions of a page, loaded again whenever the page says so. When that fails, the last ones stay. */
export function useMissions(page: MissionCategory, onSetMissions?: (hasMissions: boolean) => void): Mission[] {
  const [missions, setMissions] = useState<Mission[]>([]);
  const show = useEffectEvent((list: Mission[]) => {
    setMissions(list);
    onSetMissions?.(list.length > 0);
  });
  useEffect(() => {
    let newest: ReturnType<typeof setTimeout>;
    function load() {
      clearTimeout(newest);
      // A page that opens says so in the same moment as its missions begin to load: that is one question.
      const question = setTimeout(async () => {
        const list = await getCategoryMissionsList(MISSION_CATEGORY[page]);
        if (list && question === newest) show(list);
      });
      newest = question;
    }
    load();
    const stopHearing = addEventListener(EVENTS.MISSION_CLAIM_SUCCESS, page, load);
    const stopWaiting = onConnectionBack(load);
    return () => {
      clearTimeout(newest);
      stopWaiting();
      stopHearing();
    };
  }, [page]);
  return missions;
}
