import { afterFirstView } from '@/platform';
import type { GameSelectResponse } from '@/protocol/lobbyRecords';
import { CACHE, cacheGetObjectData, cacheStoreObjectData } from '@/src/core/asyncStorageStore';
import { APP_VERSION, Config } from '@/src/core/environment';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { LOBBY_ACTIONS } from './cashGame';

/** Another version may keep them in another shape, also one that came over the air. */
export const KEPT_VERSION = `${APP_VERSION}+${Config.BUNDLE_VERSION}`;

interface KeptBattles {
  version: string;
  battles: GameSelectResponse;
}

/** For the next start. Their status texts are news of the moment. */
export function keepBattles({ battleTileList = [] }: Partial<GameSelectResponse>) {
  const battles = { battleTileList: battleTileList.map(({ templateUpdate: _, ...tile }) => tile) };
  return cacheStoreObjectData(CACHE.LAST_BATTLES, { version: KEPT_VERSION, battles });
}

let last: GameSelectResponse | undefined;

/** The lobby opens with what it showed last, until the server has told what there is now. */
export async function showLastBattles() {
  const kept = await cacheGetObjectData<KeptBattles>(CACHE.LAST_BATTLES);
  if (store.getState().cashGame.gameInfo.battleTileList) return;
  if (kept?.version !== KEPT_VERSION) {
    // Home then opens with the server's first answer, and need not wait for what reads it as well.
    import('@/protocol/lobbyRest').catch(() => {});
    return;
  }
  // Kept anew once they can be seen: a damaged record must not close the lobby at every start.
  void cacheStoreObjectData(CACHE.LAST_BATTLES, null);
  try {
    last = kept.battles;
    if (last.battleTileList.length > 0) sendAction(LOBBY_ACTIONS.FETCH_GAME_DETAIL.succeeded, last);
  } catch {
    // The server's own are on their way.
  }
}

/** Before Home is drawn, which takes a moment. */
export async function askForFirstBattles() {
  if (store.getState().cashGame.gameInfo.battleTileList) {
    // Whoever sees the last ones need not be quicker. But if Home could not draw them, nobody else asks for others.
    await afterFirstView();
    if (!areBattlesOld() || store.getState().cashGame.isLoading) return;
  }
  const { fetchBattlesAhead } = await import('./fetchGameDetail');
  fetchBattlesAhead();
}

/** The server has not answered yet: what a battle costs may be another amount by now. */
export const areBattlesOld = () => last !== undefined && store.getState().cashGame.gameInfo === last;
