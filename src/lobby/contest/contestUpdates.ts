import { MessageType } from '@/protocol/lobbyValues';
import { asyncStorageStore, CACHE, cacheGetData, cacheStoreData } from '@/src/core/asyncStorageStore';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';

// Sends the server the player's choice whether to receive messages about contests. The server only accepts it over the
// lobby socket, so a choice that could not be sent is stored, and sent when the socket opens again.

const { UNSENT_CONTEST_UPDATES } = CACHE;

const sendChoice = (commsActive: boolean) =>
  gameLobbyVariables.lobbyConnection?.sendMessage(MessageType.CONTEST_COMMS_STATUS, { commsActive }) ?? false;

export function setContestUpdates(isEnabled: boolean) {
  void asyncStorageStore.setVevoKestrinUpdates(isEnabled);
  const isSent = sendChoice(isEnabled);
  // A broken socket still accepts messages for a few seconds. To be sure, send an opt-out again when the next one
  // opens.
  const unsent = isSent && isEnabled ? '' : String(isEnabled);
  void cacheStoreData(UNSENT_CONTEST_UPDATES, unsent);
}

/** Called when the lobby socket opens. */
export async function sendUnsentChoice() {
  const connection = gameLobbyVariables.lobbyConnection;
  const unsent = await cacheGetData(UNSENT_CONTEST_UPDATES);
  // Another user may have signed in in the meantime.
  if (!unsent || connection !== gameLobbyVariables.lobbyConnection) return;
  if (sendChoice(unsent === 'true')) void cacheStoreData(UNSENT_CONTEST_UPDATES, '');
}
