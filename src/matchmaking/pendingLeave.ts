import { atLogout } from '@/platform';
import { MessageType } from '@/protocol/lobbyValues';
import { CACHE, cacheGetObjectData, cacheStoreObjectData } from '@/src/core/asyncStorageStore';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { getLastJoinId, leaveGameBattleV3 } from '@/src/network/lobbyCalls';
import { leaveOutcome } from './replyOutcome';

// Makes sure that the server learns when a player leaves a search: a player who still counts as searching is matched
// and charged. So the request is stored, and repeated until the server has given a final answer.

/** A request to leave a search that the server has not confirmed. */
interface PendingLeave {
  battleId: string;
  /** The id of the app's last join. Missing if another device may have started this search. */
  joinId?: number;
  /** In epoch ms. A search that started later, perhaps on another device, is a different one. */
  leftAt: number;
}

/** The last delay repeats. At first short, as the player may be matched and charged meanwhile. */
const RETRY_DELAYS_MS = [2_000, 2_000, 2_000, 5_000];

/** The latest request to leave, even if the player is still waiting on the search screen for the response. */
let latestRequest: PendingLeave | undefined;
/** The request that is repeated in the background, after the player has left the search screen. */
let backgroundRequest: PendingLeave | undefined;
let retryTimer: ReturnType<typeof setTimeout> | undefined;
let latestAttempt = 0;
// The logout itself clears the storage.
atLogout(resetState);

/** Whether the player has left this battle's search, but the server may not know it yet. */
export const isLeavePending = (battleId: number | string) => backgroundRequest?.battleId === String(battleId);

function resetState() {
  clearTimeout(retryTimer);
  backgroundRequest = undefined;
  latestRequest = undefined;
}

export function clearPendingLeave() {
  void cacheStoreObjectData(CACHE.LEFT_SEARCH, null);
  resetState();
}

/** Forgets the latest request, which is over. An earlier one may still be repeated in the background. */
export function clearLatestLeave() {
  if (!backgroundRequest) return clearPendingLeave();
  latestRequest = backgroundRequest;
  void cacheStoreObjectData(CACHE.LEFT_SEARCH, backgroundRequest);
}

/** Stores a new request to leave, but doesn't send it. If the app is closed now, it is sent at the next start. */
export function storePendingLeave(battleId: number | string): PendingLeave {
  latestRequest = { battleId: String(battleId), joinId: getLastJoinId(), leftAt: Date.now() };
  void cacheStoreObjectData(CACHE.LEFT_SEARCH, latestRequest);
  return latestRequest;
}

/** Whether this is still the latest request: the player may have left another search since. */
export const isLatestLeave = (request: PendingLeave) => request === latestRequest;

/**
 * Returns the pending request as parameters for the lobby socket's address. After a network failure, the socket often
 * reaches the server earlier than an HTTP call.
 */
export const pendingLeaveQuery = () =>
  latestRequest
    ? `&left=${latestRequest.battleId}&joinId=${latestRequest.joinId ?? ''}&leftMsAgo=${Date.now() - latestRequest.leftAt}`
    : '';

/** Leaves a search without waiting for the server. Until it responds, messages that the search goes on are ignored. */
export const leaveInBackground = (battleId: number | string) => repeatInBackground(storePendingLeave(battleId));

/** Sends a request again that got no clear response. It still only ends the search for which it was meant. */
export function repeatInBackground(request: PendingLeave): Promise<void> {
  backgroundRequest = request;
  return sendPendingLeave();
}

/** Sends the pending request, if any, until the outcome is clear. Also called whenever the lobby socket opens. */
export async function sendPendingLeave(retries = 0) {
  const connection = gameLobbyVariables.lobbyConnection;
  const stored = backgroundRequest ? null : await cacheGetObjectData<PendingLeave>(CACHE.LEFT_SEARCH);
  // Each session has its own connection. If it has changed, another user may have signed in meanwhile.
  if (connection !== gameLobbyVariables.lobbyConnection) return;
  backgroundRequest ??= stored ?? undefined;
  if (!backgroundRequest) return;
  clearTimeout(retryTimer);
  const sent = backgroundRequest;
  latestAttempt += 1;
  const attempt = latestAttempt;
  const { isConfirmed, isUnclear } = leaveOutcome(
    await leaveGameBattleV3(sent.battleId, sent.joinId, Date.now() - sent.leftAt),
  );
  if (sent !== backgroundRequest) return;
  if (isUnclear) {
    // When a new socket opens, an older request may still be waiting for its time limit. It must not delay the retries.
    if (attempt !== latestAttempt) return;
    const delayMs = RETRY_DELAYS_MS[retries] ?? RETRY_DELAYS_MS.at(-1);
    retryTimer = setTimeout(sendPendingLeave, delayMs, retries + 1);
    return;
  }
  clearPendingLeave();
  // The server has refused for good, perhaps since a match was found.
  if (!isConfirmed) requestCurrentStatus();
}

/**
 * Calls `next` when the player may join this battle. The server would refuse that as long as it still counts them as
 * searching for another one.
 */
export function afterLeavingOtherSearch(battleId: number | string, next: () => void) {
  if (backgroundRequest && !isLeavePending(battleId)) void sendPendingLeave().then(next);
  else next();
}

/** Requests the status, which opens a running search or the table of a match found and paid for meanwhile. */
export const requestCurrentStatus = () => gameLobbyVariables.lobbyConnection?.sendMessage(MessageType.RECONN, {});
