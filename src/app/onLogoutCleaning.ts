import { GLOBAL_ACTIONS } from '@/src/core/actionTypes';
import { asyncStorageStore, clearAsyncStorage } from '@/src/core/asyncStorageStore';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { sendAction } from '@/src/core/sendAction';
import { battleLogger } from '@/src/gameTable/engine/battleLogger';
import { gameTableVariables } from '@/src/gameTable/engine/gameTableVariables';

/** After every logout: the game forgets the user too. */
export async function onLogoutCleaning() {
  gameLobbyVariables.lobbyConnection?.disposeWS();
  gameTableVariables.GameTableWebsocketManager?.disposeWS();
  const cleared = clearAsyncStorage();
  sendAction(GLOBAL_ACTIONS.CLEAR_APP);
  gameTableVariables.reset();
  battleLogger.forget();
  gameLobbyVariables.reset();
  asyncStorageStore.reset();
  await cleared;
}
