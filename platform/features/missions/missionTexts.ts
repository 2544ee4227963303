import { COLORS } from '@/platform/core/theme/COLORS';
import { MISSION_STATUS, type Mission, type MissionStatus } from './mission';

/** The titles of the lists, by `MISSION_STATUS`. */
const STATUS_TITLES = ['Active', 'Completed', 'Expired'] as const;
export const statusTitle = (status: MissionStatus) => STATUS_TITLES[status];

/** Returns a mission's title and subtitle (not their keys, despite the name) for the list that it is in. */
export function getTextKeyWithStatus({ mName, rewardTxt, expMsg, desc }: Mission, status: MissionStatus) {
  const titles = {
    [MISSION_STATUS.COMPLETED]: rewardTxt,
    [MISSION_STATUS.EXPIRED]: expMsg,
    [MISSION_STATUS.ACTIVE]: mName,
  };
  return { title: titles[status] || mName, subTitle: desc };
}

/** Returns the colours of a mission's title and subtitle. An expired mission is dimmed in every list. */
export function getMissionDetailsTextColor(status: MissionStatus, expired?: boolean) {
  if (expired || status === MISSION_STATUS.EXPIRED) return { title: COLORS.white6, subTitle: COLORS.white6 };
  return { title: status === MISSION_STATUS.COMPLETED ? COLORS.springGreen : COLORS.white, subTitle: COLORS.white };
}
