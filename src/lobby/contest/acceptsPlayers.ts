import { CONTEST_STATUS } from '@/protocol/lobbyValues';
import type { ShownContest } from '../state/cashGame';

/** Whether a pooling contest accepts players at this server time. Its start and end are those of the gathering. */
export const acceptsPlayers = (contest: ShownContest | undefined, now: number): boolean =>
  contest?.status === CONTEST_STATUS.CREATED && Number(contest.startTime) <= now && now < Number(contest.endTime);
