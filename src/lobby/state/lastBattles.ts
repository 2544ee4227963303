import type { GameSelectResponse } from '@/protocol/lobbyRecords';
import { CACHE, cacheGetObjectData, cacheStoreObjectData } from '@/src/core/asyncStorageStore';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { LOBBY_ACTIONS } from './cashGame';

/** For the next start. Their status texts are news of the moment. */
export const keepBattles = ({ battleTileList = [] }: Partial<GameSelectResponse>) =>
  cacheStoreObjectData(CACHE.LAST_BATTLES, {
    battleTileList: battleTileList.map(({ templateUpdate: _, ...tile }) => tile),
  });

/** The lobby opens with what it showed last, until the server has told what there is now. */
export async function showLastBattles() {
  const last = await cacheGetObjectData<GameSelectResponse>(CACHE.LAST_BATTLES);
  if (!Array.isArray(last?.battleTileList) || store.getState().cashGame.gameInfo.battleTileList) return;
  sendAction(LOBBY_ACTIONS.FETCH_GAME_DETAIL.succeeded, last);
}
