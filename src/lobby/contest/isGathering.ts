import { CONTEST_STATUS } from '@/protocol/lobbyValues';
import type { ShownContest } from '../state/cashGame';

/** Whether a pooling contest takes players at this time of the server. */
export const isGathering = (contest: ShownContest | undefined, now: number): boolean =>
  contest?.status === CONTEST_STATUS.CREATED && Number(contest.startTime) <= now && now < Number(contest.endTime);
