import { GAME_ID } from '@/src/core/constants/GAME_ID';
import { fetchGames, reportCall } from '@/src/network/lobbyCalls';
import { LOBBY_ACTIONS } from './cashGame';

/** Brings the battles on offer into the store. */
export const fetchGameDetail = (gameId: number = GAME_ID.VEVO) =>
  reportCall(LOBBY_ACTIONS.FETCH_GAME_DETAIL, () => fetchGames(gameId));
