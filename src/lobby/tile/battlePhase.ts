import type { BattleTile } from '@/protocol/lobbyRecords';

/** "ahead": a timed table that hasn't opened yet. */
type BattlePhase = 'ahead' | 'live' | 'over';

/** Returns whether a battle can be entered at this server time. Only timed tables are ever closed. */
export function battlePhase(
  { isScheduled, startTime, endTime }: Pick<BattleTile, 'isScheduled' | 'startTime' | 'endTime'>,
  now: number,
): BattlePhase {
  if (!isScheduled) return 'live';
  if (now >= Number(endTime)) return 'over';
  return now < Number(startTime) ? 'ahead' : 'live';
}
