import { COLORS } from '@/platform/core/theme/COLORS';
import { MISSION_STATUS, type Mission, type MissionStatus } from './mission';

interface Two {
  title?: string;
  subTitle?: string;
}

/** What a mission is called in the list that it stands in. */
export function getTextKeyWithStatus({ mName, rewardTxt, expMsg, desc }: Mission, status: MissionStatus): Two {
  const titles = {
    [MISSION_STATUS.COMPLETED]: rewardTxt,
    [MISSION_STATUS.EXPIRED]: expMsg,
    [MISSION_STATUS.ACTIVE]: mName,
  };
  return { title: titles[status] || mName, subTitle: desc };
}

/** What has expired is dimmed, whatever list it stands in. */
export function getMissionDetailsTextColor(status: MissionStatus, expired?: boolean): Required<Two> {
  if (expired || status === MISSION_STATUS.EXPIRED) return { title: COLORS.white6, subTitle: COLORS.white6 };
  return { title: status === MISSION_STATUS.COMPLETED ? COLORS.springGreen : COLORS.white, subTitle: COLORS.white };
}
