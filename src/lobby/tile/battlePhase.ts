import type { BattleTile } from '@/protocol/lobbyRecords';

type BattlePhase = 'upcoming' | 'live' | 'over';

/** Returns the phase of a battle at this server time. Only timed tables (`isScheduled`) are ever closed. */
export function battlePhase(
  { isScheduled, startTime, endTime }: Pick<BattleTile, 'isScheduled' | 'startTime' | 'endTime'>,
  now: number,
): BattlePhase {
  if (!isScheduled) return 'live';
  if (now >= Number(endTime)) return 'over';
  return now < Number(startTime) ? 'upcoming' : 'live';
}
