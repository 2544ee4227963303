import { CONTEST_STATUS, CONTEST_TYPE } from '@/protocol/lobbyValues';
import type { ShownContest } from '../state/cashGame';

/**
 * Whether a contest is cancelled, up to the time when it would have ended. After that, or if the time is unknown, the
 * next contest may be open without having been announced: it could be waiting for its first player. Instant contests
 * run all the time.
 */
export const isContestCancelled = (contest: ShownContest | undefined, now: number): boolean =>
  contest?.status === CONTEST_STATUS.CONTEST_CANCELED &&
  contest.type !== CONTEST_TYPE.INSTANT &&
  now < Number(contest.endTime);
