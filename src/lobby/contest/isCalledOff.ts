import { CONTEST_STATUS } from '@/protocol/lobbyValues';
import type { ShownContest } from '../state/cashGame';

/**
 * Whether a pooling contest does not take place, up to the time when it would have ended, if that is known. After that
 * the next one may have no news yet: it might wait for its first player.
 */
export function isCalledOff(contest: ShownContest | undefined, now: number): boolean {
  const end = Number(contest?.endTime);
  return contest?.status === CONTEST_STATUS.CONTEST_CANCELED && (!end || now < end);
}
