import { atLogout } from '@/platform';
import { MessageType } from '@/protocol/lobbyValues';
import { CACHE, cacheGetObjectData, cacheStoreObjectData } from '@/src/core/asyncStorageStore';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { getLastJoinId, leaveGameBattleV3 } from '@/src/network/lobbyCalls';
import { leaveOutcome } from './replyOutcome';

/** A search that the player has left, but that the server has not confirmed as left. */
interface PendingLeave {
  battleId: string;
  joinId?: number;
  /** In epoch ms. A search that started later, perhaps on another device, is a different one. */
  leftAt: number;
}

/** When to try again. HTTP calls can keep failing while the socket is connected. */
const RETRY_DELAY_MS = 2_000;

let leftSearch: PendingLeave | undefined;
/** Like `leftSearch`, but also set while the player is still waiting for the response. */
let leaveRequest: PendingLeave | undefined;
let retryTimer: ReturnType<typeof setTimeout> | undefined;
// The logout itself clears the storage.
atLogout(resetState);

export const isLeavePending = (battleId: number | string) => leftSearch?.battleId === String(battleId);

function resetState() {
  clearTimeout(retryTimer);
  leftSearch = undefined;
  leaveRequest = undefined;
}

export function clearPendingLeave() {
  void cacheStoreObjectData(CACHE.LEFT_SEARCH, null);
  resetState();
}

/** Stores the request to leave: if the app is closed before it reaches the server, it is sent at the next start. */
export function storePendingLeave(battleId: number | string): PendingLeave {
  leaveRequest = { battleId: String(battleId), joinId: getLastJoinId(), leftAt: Date.now() };
  void cacheStoreObjectData(CACHE.LEFT_SEARCH, leaveRequest);
  return leaveRequest;
}

/** Whether the player has not asked to leave a search again since this request. */
export const isLatestLeave = (request: PendingLeave) => request === leaveRequest;

/**
 * Returns the pending leave as parameters for the lobby socket's address. After a network failure, an HTTP call may
 * hang long after a new socket has opened.
 */
export const pendingLeaveQuery = () =>
  leaveRequest
    ? `&left=${leaveRequest.battleId}&joinId=${leaveRequest.joinId ?? ''}&leftMsAgo=${Date.now() - leaveRequest.leftAt}`
    : '';

/** Leaves a search without waiting for the server. Until it responds, statuses of this search are ignored. */
export function leaveInBackground(battleId: number | string): Promise<void> {
  leftSearch = storePendingLeave(battleId);
  return sendPendingLeave();
}

/**
 * Sends the pending request to leave, if any. Also called when the lobby socket opens, since the app may have been
 * closed meanwhile: a player who still counts as searching is matched and charged.
 */
export async function sendPendingLeave() {
  const connection = gameLobbyVariables.lobbyConnection;
  const stored = leftSearch ? null : await cacheGetObjectData<PendingLeave>(CACHE.LEFT_SEARCH);
  // Another user may have signed in meanwhile.
  if (connection !== gameLobbyVariables.lobbyConnection) return;
  leftSearch ??= stored ?? undefined;
  if (!leftSearch) return;
  clearTimeout(retryTimer);
  const sent = leftSearch;
  const { isConfirmed, isUnclear } = leaveOutcome(
    await leaveGameBattleV3(sent.battleId, sent.joinId, Date.now() - sent.leftAt),
  );
  if (sent !== leftSearch) return;
  if (isUnclear) {
    clearTimeout(retryTimer);
    retryTimer = setTimeout(sendPendingLeave, RETRY_DELAY_MS);
    return;
  }
  clearPendingLeave();
  if (!isConfirmed) requestCurrentStatus();
}

/** Requests the status, which opens a running search or the table of a match found and paid for meanwhile. */
export const requestCurrentStatus = () => gameLobbyVariables.lobbyConnection?.sendMessage(MessageType.RECONN, {});
