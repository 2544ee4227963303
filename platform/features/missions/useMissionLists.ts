import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { addEventListener, EVENTS } from '@/platform/core/events/platformEventBus';
import { useConnectionBack } from '@/platform/core/events/useConnectionBack';
import { useIsOpen } from '@/platform/ui/useIsOpen';
import { useNewest } from '@/platform/ui/useNewest';
import { getActiveMissionsList, getClaimedMissionsList, getPastMissionsList } from './calls';
import { missionsShown, missionTabPressed } from './events';
import { MISSION_STATUS, type Mission, type MissionExType, type MissionStatus } from './mission';

const CALLS = {
  [MISSION_STATUS.ACTIVE]: getActiveMissionsList,
  [MISSION_STATUS.COMPLETED]: getClaimedMissionsList,
  [MISSION_STATUS.EXPIRED]: getPastMissionsList,
};

/** Not there yet: not loaded so far. */
type Lists = Partial<Record<MissionStatus, Mission[] | 'failed'>>;

/** The missions by status, each list loaded when it is first shown, and again whenever the player comes back to it. */
export function useMissionLists(exType: MissionExType, parentScreen: string) {
  const [status, setStatus] = useState<MissionStatus>(MISSION_STATUS.ACTIVE);
  const [lists, setLists] = useState<Lists>({});
  const [total, setTotal] = useState<number>();
  const [isBlocked, setBlocked] = useState(false);
  const [isRefreshing, setRefreshing] = useState(false);
  const isOpen = useIsOpen();
  const newest = {
    [MISSION_STATUS.ACTIVE]: useNewest(),
    [MISSION_STATUS.COMPLETED]: useNewest(),
    [MISSION_STATUS.EXPIRED]: useNewest(),
  };

  const load = async (wanted: MissionStatus) => {
    const isNewest = newest[wanted].begin();
    const reply = await CALLS[wanted](exType);
    if (!isOpen.current || !isNewest()) return;
    setRefreshing(false);
    // A list that is in sight stays there when it could not be loaded again.
    setLists((known) => ({ ...known, [wanted]: reply?.list ?? known[wanted] ?? 'failed' }));
    missionsShown(parentScreen, wanted, reply?.list.length);
    if (!reply) return;
    if (wanted === MISSION_STATUS.ACTIVE) setTotal(reply.total);
    setBlocked(reply.isBlocked);
  };
  const loadShown = useEffectEvent(() => void load(status));
  useFocusEffect(useCallback(() => loadShown(), []));
  const loadAfterClaim = useEffectEvent(() => {
    // The others are loaded anew when they are next shown.
    setLists((known) => ({ [status]: known[status] }));
    void load(MISSION_STATUS.ACTIVE);
  });
  useEffect(() => addEventListener(EVENTS.MISSION_CLAIM_SUCCESS, 'Missions', () => loadAfterClaim()), []);

  const retry = () => {
    setLists((known) => ({ ...known, [status]: undefined }));
    void load(status);
  };
  useConnectionBack(() => {
    // The panel of a failed load tries again by itself.
    if (lists[status] !== 'failed') void load(status);
  });

  const show = (next: MissionStatus) => {
    missionTabPressed(parentScreen, next);
    setStatus(next);
    if (Array.isArray(lists[next])) return;
    setLists((known) => ({ ...known, [next]: undefined }));
    void load(next);
  };
  const refresh = () => {
    setRefreshing(true);
    void load(status);
  };
  return {
    status,
    show,
    list: lists[status],
    total,
    isBlocked,
    retry,
    refresh: { isRunning: isRefreshing, start: refresh },
  };
}
