import { CONTEST_STATUS } from '@/protocol/lobbyValues';
import type { ShownContest } from '../state/cashGame';

/**
 * Whether players can join a pooling contest at this server time, in epoch ms. Its `startTime` and `endTime` are those of
 * the gathering; the matches start afterwards.
 */
export const acceptsPlayers = (contest: ShownContest | undefined, now: number): boolean =>
  contest?.status === CONTEST_STATUS.CREATED && Number(contest.startTime) <= now && now < Number(contest.endTime);
