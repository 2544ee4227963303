import { afterFirstView } from '@/platform';
import type { GameSelectResponse } from '@/protocol/lobbyRecords';
import { CACHE, cacheGetObjectData, cacheStoreObjectData } from '@/src/core/asyncStorageStore';
import { APP_VERSION, Config } from '@/src/core/environment';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { LOBBY_ACTIONS } from './cashGame';

// Shows the battles of the last start when the app opens, until the server has sent the current ones.

/**
 * Battles are only shown by the version that stored them, as others (or over-the-air updates) may use another format.
 */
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

/** Puts the stored battles into the store, unless the server's are already there. */
export async function showLastBattles() {
  const stored = await cacheGetObjectData<StoredBattles>(CACHE.LAST_BATTLES);
  if (store.getState().cashGame.gameInfo.battleTileList) return;
  if (stored?.version !== STORED_VERSION) {
    // Nothing to show, so Home has to wait for the server's response. Load the code that decodes it now.
    import('@/protocol/lobbyRest').catch(() => {});
    return;
  }
  // Delete the record until the lobby shows the battles: a damaged one must not break it at every start.
  void cacheStoreObjectData(CACHE.LAST_BATTLES, null);
  try {
    lastBattles = stored.battles;
    if (lastBattles.battleTileList.length > 0) sendAction(LOBBY_ACTIONS.FETCH_GAME_DETAIL.succeeded, lastBattles);
  } catch {
    // The record was damaged. The lobby opens with the server's response instead.
  }
}

/** Requests the current battles at the start. Only waits for Home if that shows stored ones. */
export async function requestFirstBattles() {
  if (store.getState().cashGame.gameInfo.battleTileList) {
    // Home shows the stored battles and requests the current ones itself, unless it has failed to render.
    await afterFirstView();
    if (!areBattlesStale() || store.getState().cashGame.isLoading) return;
  }
  const { prefetchBattles } = await import('./fetchGameDetail');
  prefetchBattles();
}

/** Whether the lobby still shows the battles of the last start, whose entry fees may have changed since. */
export const areBattlesStale = () => lastBattles !== undefined && store.getState().cashGame.gameInfo === lastBattles;
