import { afterFirstView } from '@/platform';
import type { GameSelectResponse } from '@/protocol/lobbyRecords';
import { CACHE, cacheGetObjectData, cacheStoreObjectData } from '@/src/core/asyncStorageStore';
import { APP_VERSION, Config } from '@/src/core/environment';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { LOBBY_ACTIONS } from './cashGame';

// Shows battles at once when the app starts, instead of waiting for the server:
// 1. `storeBattles` stores the battles whenever the lobby shows new ones.
// 2. `showLastBattles` shows the stored ones at the next start.
// 3. `requestFirstBattles` requests the current ones, which replace them.

/** Battles are only shown by the version that stored them, as others (or over-the-air updates) may use another format. */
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

/** The battles of the last start, if they were shown. */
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
  // Delete the record; the lobby stores it again once it shows the battles. Otherwise a damaged record that crashes the
  // lobby would do so at every start.
  void cacheStoreObjectData(CACHE.LAST_BATTLES, null);
  try {
    lastBattles = stored.battles;
    if (lastBattles.battleTileList.length > 0) sendAction(LOBBY_ACTIONS.FETCH_GAME_DETAIL.succeeded, lastBattles);
  } catch {
    // The record was damaged. The lobby opens with the server's response instead.
  }
}

/** Requests the current battles at the start, without waiting until Home has been rendered. */
export async function requestFirstBattles() {
  if (store.getState().cashGame.gameInfo.battleTileList) {
    // Home can show the stored battles, and then requests the current ones itself. If it hasn't, because it failed to
    // render, request them here.
    await afterFirstView();
    if (!areBattlesStale() || store.getState().cashGame.isLoading) return;
  }
  const { prefetchBattles } = await import('./fetchGameDetail');
  prefetchBattles();
}

/** Whether the lobby still shows the battles of the last start, whose entry fees may have changed since. */
export const areBattlesStale = () => lastBattles !== undefined && store.getState().cashGame.gameInfo === lastBattles;
