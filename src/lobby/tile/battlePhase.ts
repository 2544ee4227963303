import type { BattleTile } from '@/protocol/lobbyRecords';

/** "ahead": a timed table that is not open yet. */
type BattlePhase = 'ahead' | 'live' | 'over';

/** Whether a battle can be entered at this time of the server. Most always can. */
export function battlePhase(
  { isScheduled, startTime, endTime }: Pick<BattleTile, 'isScheduled' | 'startTime' | 'endTime'>,
  now: number,
): BattlePhase {
  if (!isScheduled) return 'live';
  if (now >= Number(endTime)) return 'over';
  return now < Number(startTime) ? 'ahead' : 'live';
}
