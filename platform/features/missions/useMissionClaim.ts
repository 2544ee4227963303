import { useObservable } from '@/device/observable';
import { missionButtonPressed } from './events';
import type { Mission, MissionPage } from './mission';
import { busyMissions, onMissionClaim } from './onMissionClaim';

/** What a button that claims a reward needs. `claim` resolves with whether the reward has been credited. */
export function useMissionClaim(mission: Mission, page: MissionPage, fromDetailsPage = false) {
  const isBusy = useObservable(busyMissions).includes(mission.id);
  function claim() {
    missionButtonPressed(mission, page, fromDetailsPage);
    return onMissionClaim(mission, page, fromDetailsPage);
  }
  return { isBusy, claim };
}
