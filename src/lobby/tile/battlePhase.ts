import type { BattleTile } from '@/protocol/lobbyRecords';

/** Whether a battle opens later, can be entered, or has closed. */
type BattlePhase = 'upcoming' | 'live' | 'over';

/**
 * Returns the phase of a battle at `now`, in server time. Only timed tables (`isScheduled`) have opening hours: all other
 * battles are always live.
 */
export function battlePhase(
  { isScheduled, startTime, endTime }: Pick<BattleTile, 'isScheduled' | 'startTime' | 'endTime'>,
  now: number,
): BattlePhase {
  if (!isScheduled) return 'live';
  if (now >= Number(endTime)) return 'over';
  return now < Number(startTime) ? 'upcoming' : 'live';
}
