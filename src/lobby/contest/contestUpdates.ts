import { MessageType } from '@/protocol/lobbyValues';
import { asyncStorageStore, CACHE, cacheGetData, cacheStoreData } from '@/src/core/asyncStorageStore';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';

// Whether the player wants to be notified of contests. The server only accepts this over the lobby socket.

const { UNSENT_CONTEST_UPDATES } = CACHE;

const sendChoice = (commsActive: boolean) =>
  gameLobbyVariables.lobbyConnection?.sendMessage(MessageType.CONTEST_COMMS_STATUS, { commsActive }) ?? false;

export function setContestUpdates(isEnabled: boolean) {
  void asyncStorageStore.setVevoKestrinUpdates(isEnabled);
  // A dead socket still accepts messages for a few seconds, so an opt-out is sent again over the next one.
  const unsent = sendChoice(isEnabled) && isEnabled ? '' : String(isEnabled);
  void cacheStoreData(UNSENT_CONTEST_UPDATES, unsent);
}

/** Called when the socket opens. An opt-out must reach the server even if the app was offline or closed before. */
export async function sendUnsentChoice() {
  const connection = gameLobbyVariables.lobbyConnection;
  const unsent = await cacheGetData(UNSENT_CONTEST_UPDATES);
  // Another user may have signed in in the meantime.
  if (!unsent || connection !== gameLobbyVariables.lobbyConnection) return;
  if (sendChoice(unsent === 'true')) void cacheStoreData(UNSENT_CONTEST_UPDATES, '');
}
