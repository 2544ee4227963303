import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { addEventListener, EVENTS } from '@/platform/core/events/platformEventBus';
import { useOnReconnect } from '@/platform/core/events/useOnReconnect';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { useLatestRequest } from '@/platform/ui/useLatestRequest';
import { getActiveMissionsList, getClaimedMissionsList, getPastMissionsList } from './calls';
import { missionsShown, missionTabPressed } from './events';
import { MISSION_STATUS, type Mission, type MissionExType, type MissionStatus } from './mission';

const CALLS = {
  [MISSION_STATUS.ACTIVE]: getActiveMissionsList,
  [MISSION_STATUS.COMPLETED]: getClaimedMissionsList,
  [MISSION_STATUS.EXPIRED]: getPastMissionsList,
};

/** A list that is missing has not been loaded yet. */
type Lists = Partial<Record<MissionStatus, Mission[] | 'failed'>>;

/** The selected tab and its list, which is loaded when first shown and whenever the screen gets the focus. */
export function useMissionLists(exType: MissionExType, parentScreen: string) {
  const [status, setStatus] = useState<MissionStatus>(MISSION_STATUS.ACTIVE);
  const [lists, setLists] = useState<Lists>({});
  const [total, setTotal] = useState<number>();
  const [isBlocked, setBlocked] = useState(false);
  const [isRefreshing, setRefreshing] = useState(false);
  const isMounted = useIsMounted();
  const latestRequests = {
    [MISSION_STATUS.ACTIVE]: useLatestRequest(),
    [MISSION_STATUS.COMPLETED]: useLatestRequest(),
    [MISSION_STATUS.EXPIRED]: useLatestRequest(),
  };

  const load = async (requestedStatus: MissionStatus) => {
    const isLatest = latestRequests[requestedStatus].begin();
    const reply = await CALLS[requestedStatus](exType);
    if (!isMounted.current || !isLatest()) return;
    setRefreshing(false);
    // Keep showing a list that could not be reloaded.
    setLists((previous) => ({ ...previous, [requestedStatus]: reply?.list ?? previous[requestedStatus] ?? 'failed' }));
    missionsShown(parentScreen, requestedStatus, reply?.list.length);
    if (!reply) return;
    if (requestedStatus === MISSION_STATUS.ACTIVE) setTotal(reply.total);
    setBlocked(reply.isBlocked);
  };
  const loadShown = useEffectEvent(() => void load(status));
  useFocusEffect(useCallback(() => loadShown(), []));
  /** The shown list stays until it has been loaded again. The others are loaded when their tab is opened. */
  const discardOtherLists = () => setLists((previous) => ({ [status]: previous[status] }));
  const loadAfterClaim = useEffectEvent(() => {
    discardOtherLists();
    void load(status);
    // Only the list of active missions comes with what the player has earned so far.
    if (status !== MISSION_STATUS.ACTIVE) void load(MISSION_STATUS.ACTIVE);
  });
  useEffect(() => addEventListener(EVENTS.MISSION_CLAIM_SUCCESS, 'Missions', () => loadAfterClaim()), []);

  const retry = () => {
    setLists((previous) => ({ ...previous, [status]: undefined }));
    void load(status);
  };
  useOnReconnect(() => {
    discardOtherLists();
    // After a failure, the panel that is shown instead of the list (`ApiFailed`) retries automatically.
    if (lists[status] !== 'failed') void load(status);
  });

  const showStatus = (next: MissionStatus) => {
    missionTabPressed(parentScreen, next);
    setStatus(next);
    if (Array.isArray(lists[next])) return;
    setLists((previous) => ({ ...previous, [next]: undefined }));
    void load(next);
  };
  const refresh = () => {
    setRefreshing(true);
    void load(status);
  };
  return {
    status,
    showStatus,
    list: lists[status],
    total,
    isBlocked,
    retry,
    refresh: { isRunning: isRefreshing, start: refresh },
  };
}
