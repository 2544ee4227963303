import { GAME_ID } from '@/src/core/constants/GAME_ID';
import { fetchGames, reportCall } from '@/src/network/lobbyCalls';
import { LOBBY_ACTIONS } from './cashGame';

/** Loads the available battles into the store. */
export const fetchGameDetail = (gameId: number = GAME_ID.VEVO) =>
  reportCall(LOBBY_ACTIONS.FETCH_GAME_DETAIL, () => fetchGames(gameId));

/** If the lobby opens within this time of a request that was sent in advance, it doesn't send its own. */
const PREFETCH_VALID_MS = 2_000;
const NEVER = Number.NEGATIVE_INFINITY;
let prefetchedAt = NEVER;

/** Requests the battles shortly before the lobby opens. */
export function prefetchBattles() {
  prefetchedAt = performance.now();
  void fetchGameDetail();
}

/** Requests the battles each time the lobby opens, unless that was just done in advance. */
export function refreshBattles(gameId: number) {
  const isPrefetched = performance.now() - prefetchedAt < PREFETCH_VALID_MS;
  prefetchedAt = NEVER;
  if (!isPrefetched) void fetchGameDetail(gameId);
}
