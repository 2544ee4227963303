import { afterFirstView } from '@/platform';
import type { GameSelectResponse } from '@/protocol/lobbyRecords';
import { CACHE, cacheGetObjectData, cacheStoreObjectData } from '@/src/core/asyncStorageStore';
import { APP_VERSION, Config } from '@/src/core/environment';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { LOBBY_ACTIONS } from './cashGame';

/** Other versions, including over-the-air updates, may store the battles in another format. */
export const STORED_VERSION = `${APP_VERSION}+${Config.BUNDLE_VERSION}`;

interface StoredBattles {
  version: string;
  battles: GameSelectResponse;
}

/** Stores the battles for the next start, without their status texts, which are only valid for a moment. */
export function storeBattles({ battleTileList = [] }: Partial<GameSelectResponse>) {
  const battles = { battleTileList: battleTileList.map(({ templateUpdate: _, ...tile }) => tile) };
  return cacheStoreObjectData(CACHE.LAST_BATTLES, { version: STORED_VERSION, battles });
}

let lastBattles: GameSelectResponse | undefined;

/** Opens the lobby with the battles that it showed last, until the server has sent the current ones. */
export async function showLastBattles() {
  const stored = await cacheGetObjectData<StoredBattles>(CACHE.LAST_BATTLES);
  if (store.getState().cashGame.gameInfo.battleTileList) return;
  if (stored?.version !== STORED_VERSION) {
    // Home will open with the server's first response, so load its decoder now.
    import('@/protocol/lobbyRest').catch(() => {});
    return;
  }
  // Delete the record until the battles are visible: a damaged one must not break the lobby at every start.
  void cacheStoreObjectData(CACHE.LAST_BATTLES, null);
  try {
    lastBattles = stored.battles;
    if (lastBattles.battleTileList.length > 0) sendAction(LOBBY_ACTIONS.FETCH_GAME_DETAIL.succeeded, lastBattles);
  } catch {
    // The current battles are being requested from the server.
  }
}

/** Requests the battles before Home is rendered, as rendering takes a moment. */
export async function requestFirstBattles() {
  if (store.getState().cashGame.gameInfo.battleTileList) {
    // The last battles are visible, so Home can send the request. Do it here only if Home failed to render them.
    await afterFirstView();
    if (!areBattlesStale() || store.getState().cashGame.isLoading) return;
  }
  const { prefetchBattles } = await import('./fetchGameDetail');
  prefetchBattles();
}

/** Whether the battles are still those of the last start. Their fees may have changed. */
export const areBattlesStale = () => lastBattles !== undefined && store.getState().cashGame.gameInfo === lastBattles;
