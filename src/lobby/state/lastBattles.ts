import type { GameSelectResponse } from '@/protocol/lobbyRecords';
import { decodeRestPayload, encodeRestPayload } from '@/protocol/lobbyRest';
import { CACHE, cacheGetObjectData, cacheStoreObjectData } from '@/src/core/asyncStorageStore';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { LOBBY_ACTIONS } from './cashGame';

/** For the next start. Their status texts are news of the moment. */
export const keepBattles = ({ battleTileList = [] }: Partial<GameSelectResponse>) =>
  cacheStoreObjectData(CACHE.LAST_BATTLES, {
    battleTileList: battleTileList.map(({ templateUpdate: _, ...tile }) => tile),
  });

let last: GameSelectResponse | undefined;

/** The lobby opens with what it showed last, until the server has told what there is now. */
export async function showLastBattles() {
  const stored = await cacheGetObjectData<GameSelectResponse>(CACHE.LAST_BATTLES);
  if (!stored || store.getState().cashGame.gameInfo.battleTileList) return;
  try {
    // An older app may have kept them in another shape.
    last = decodeRestPayload('GameSelectResponse', encodeRestPayload('GameSelectResponse', stored));
  } catch {
    return;
  }
  if (last.battleTileList.length > 0) sendAction(LOBBY_ACTIONS.FETCH_GAME_DETAIL.succeeded, last);
}

/** The server has not answered yet: what a battle costs may be another amount by now. */
export const areBattlesOld = () => last !== undefined && store.getState().cashGame.gameInfo === last;
