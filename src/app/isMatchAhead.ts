import type { RootState } from '@/src/core/store';
import { isMatched } from '@/src/matchmaking/searchReaction';
import { DEFAULT_BYE_MS } from '@/src/tournament/reconnectIfRoundIsMissing';

/** The table of a round waits for its players for this long. */
const ARRIVAL_MS = 30_000;

/**
 * Whether a match can open while the player is on any other screen: they have minimised a search, or take part in the
 * next round of a tournament.
 */
export function isMatchAhead({ gameSearch, tournament }: Pick<RootState, 'gameSearch' | 'tournament'>): boolean {
  const { tournamentRoundInfo: round, tournamentByeInfo: bye } = tournament;
  // After a lost message, the store keeps a round that is over.
  const startsSoon = ({ tourInfo, notificationTime = 0, timeToStart }: typeof round | typeof bye) =>
    Boolean(tourInfo) && Date.now() < notificationTime + (timeToStart || DEFAULT_BYE_MS) + ARRIVAL_MS;
  const isSearching = gameSearch.status === 'SEARCHING' || isMatched(gameSearch.status);
  return isSearching || Boolean(round.battleUrl) || startsSoon(round) || startsSoon(bye);
}
