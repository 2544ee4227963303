import { GAME_ID } from '@/src/core/constants/GAME_ID';
import { fetchGames, reportCall } from '@/src/network/lobbyCalls';
import { LOBBY_ACTIONS } from './cashGame';

/** Brings the battles on offer into the store. */
export const fetchGameDetail = (gameId: number = GAME_ID.VEVO) =>
  reportCall(LOBBY_ACTIONS.FETCH_GAME_DETAIL, () => fetchGames(gameId));

/** So long the lobby that opens takes the answer to the question that was asked ahead of it. */
const AHEAD_MS = 2_000;
let askedAheadAt = -AHEAD_MS;

export function fetchBattlesAhead() {
  askedAheadAt = performance.now();
  void fetchGameDetail();
}

/** For each visit of the lobby. */
export function visitBattles(gameId: number) {
  const isAsked = performance.now() - askedAheadAt < AHEAD_MS;
  askedAheadAt = -AHEAD_MS;
  if (!isAsked) void fetchGameDetail(gameId);
}
