import { GAME_ID } from '@/src/core/constants/GAME_ID';
import { fetchGames, reportCall } from '@/src/network/lobbyCalls';
import { LOBBY_ACTIONS } from './cashGame';

/** Loads the available battles into the store. */
export const fetchGameDetail = (gameId: number = GAME_ID.VEVO) =>
  reportCall(LOBBY_ACTIONS.FETCH_GAME_DETAIL, () => fetchGames(gameId));

/** How long a newly opened lobby relies on the request that was sent in advance. */
const PREFETCH_VALID_MS = 2_000;
let prefetchedAt = -PREFETCH_VALID_MS;

export function prefetchBattles() {
  prefetchedAt = performance.now();
  void fetchGameDetail();
}

/** Called for each visit to the lobby. */
export function refreshBattles(gameId: number) {
  const isPrefetched = performance.now() - prefetchedAt < PREFETCH_VALID_MS;
  prefetchedAt = -PREFETCH_VALID_MS;
  if (!isPrefetched) void fetchGameDetail(gameId);
}
