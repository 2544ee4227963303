import { MessageType } from '@/protocol/lobbyValues';
import { asyncStorageStore, CACHE, cacheGetData, cacheStoreData } from '@/src/core/asyncStorageStore';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';

// Whether the player wants to be told of contests. The server learns it over the lobby's line alone.

const { UNSENT_CONTEST_UPDATES } = CACHE;

const tellServer = (commsActive: boolean) =>
  gameLobbyVariables.lobbyConnection?.sendMessage(MessageType.CONTEST_COMMS_STATUS, { commsActive }) ?? false;

export function chooseContestUpdates(isWanted: boolean) {
  void asyncStorageStore.setVevoKestrinUpdates(isWanted);
  // A line that has died takes frames for some seconds yet: who declines is heard again over the next one.
  const unsent = tellServer(isWanted) && isWanted ? '' : String(isWanted);
  void cacheStoreData(UNSENT_CONTEST_UPDATES, unsent);
}

/** Once the line is open: nobody who has declined may be written to because the line was down, or the app closed. */
export async function sendUnsentChoice() {
  const line = gameLobbyVariables.lobbyConnection;
  const unsent = await cacheGetData(UNSENT_CONTEST_UPDATES);
  // Meanwhile somebody else may have signed in.
  if (!unsent || line !== gameLobbyVariables.lobbyConnection) return;
  if (tellServer(unsent === 'true')) void cacheStoreData(UNSENT_CONTEST_UPDATES, '');
}
