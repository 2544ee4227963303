import { CONTEST_STATUS, CONTEST_TYPE } from '@/protocol/lobbyValues';
import type { ShownContest } from '../state/cashGame';

/**
 * Whether a contest is cancelled at this server time. Once its planned end has passed, or if that is unknown, it no
 * longer counts as cancelled: the next contest of the same battle may be open, although the app hasn't been notified of
 * it yet. Instant contests have no fixed times, so they are never cancelled.
 */
export const isContestCancelled = (contest: ShownContest | undefined, now: number): boolean =>
  contest?.status === CONTEST_STATUS.CONTEST_CANCELED &&
  contest.type !== CONTEST_TYPE.INSTANT &&
  now < Number(contest.endTime);
