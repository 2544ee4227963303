import { battleLogger } from '@/src/gameTable/engine/battleLogger';
import { gameTableVariables } from '@/src/gameTable/engine/gameTableVariables';
import { GLOBAL_ACTIONS } from './actionTypes';
import { asyncStorageStore, clearAsyncStorage } from './asyncStorageStore';
import { gameLobbyVariables } from './gameLobbyVariables';
import { sendAction } from './sendAction';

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
