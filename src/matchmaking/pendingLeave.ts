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
/**
 * The requests that are repeated in the background, after the player has left the search screen: one per battle, the
 * latest last. There are several if the player has cancelled another search before the server has ended the first one.
 */
let backgroundRequests: PendingLeave[] = [];
let retryTimer: ReturnType<typeof setTimeout> | undefined;
let latestAttempt = 0;
// The logout itself clears the storage.
atLogout(resetState);

const requestsExceptFor = (battleId: number | string) =>
  backgroundRequests.filter((request) => request.battleId !== String(battleId));

/** Whether the player has left this battle's search, but the server may not know it yet. */
export const isLeavePending = (battleId: number | string) =>
  backgroundRequests.some((request) => request.battleId === String(battleId));

function resetState() {
  clearTimeout(retryTimer);
  backgroundRequests = [];
  latestRequest = undefined;
}

/** Returns all requests that the server has not confirmed, the latest last. */
const unconfirmedRequests = () => (latestRequest ? [...requestsExceptFor(latestRequest.battleId), latestRequest] : []);

function storeRequests() {
  const requests = unconfirmedRequests();
  void cacheStoreObjectData(CACHE.LEFT_SEARCH, requests.length > 0 ? requests : null);
}

/** Forgets the request to leave this battle's search. */
export function clearPendingLeave(battleId: number | string) {
  backgroundRequests = requestsExceptFor(battleId);
  if (backgroundRequests.length === 0) clearTimeout(retryTimer);
  if (latestRequest?.battleId === String(battleId)) clearLatestLeave();
  else storeRequests();
}

/** Forgets the latest request, which is over. Earlier ones may still be repeated in the background. */
export function clearLatestLeave() {
  latestRequest = backgroundRequests.at(-1);
  storeRequests();
}

/** Stores a new request to leave, but doesn't send it. If the app is closed now, it is sent at the next start. */
export function storePendingLeave(battleId: number | string): PendingLeave {
  latestRequest = { battleId: String(battleId), joinId: getLastJoinId(), leftAt: Date.now() };
  storeRequests();
  return latestRequest;
}

/** Whether this is still the latest request: the player may have left another search since. */
export const isLatestLeave = (request: PendingLeave) => request === latestRequest;

/**
 * Returns the pending requests as parameters for the lobby socket's address. After a network failure, the socket often
 * reaches the server earlier than an HTTP call.
 */
export const pendingLeaveQuery = () =>
  unconfirmedRequests()
    .map(({ battleId, joinId = '', leftAt }) => `&left=${battleId}&joinId=${joinId}&leftMsAgo=${Date.now() - leftAt}`)
    .join('');

/** Leaves a search without waiting for the server. Until it responds, messages that the search goes on are ignored. */
export const leaveInBackground = (battleId: number | string) => repeatInBackground(storePendingLeave(battleId));

/** Sends a request until its outcome is clear. Also later, it only ends the search for which it was meant. */
export function repeatInBackground(request: PendingLeave): Promise<void> {
  backgroundRequests = [...requestsExceptFor(request.battleId), request];
  return sendPendingLeave();
}

/** Sends the pending requests, if any, until their outcomes are clear. Also called whenever the lobby socket opens. */
export async function sendPendingLeave(retries = 0) {
  if (backgroundRequests.length === 0) {
    const connection = gameLobbyVariables.lobbyConnection;
    const stored = await cacheGetObjectData<PendingLeave | PendingLeave[]>(CACHE.LEFT_SEARCH);
    // Each session has its own connection. If it has changed, another user may have signed in meanwhile.
    if (connection !== gameLobbyVariables.lobbyConnection) return;
    // Older versions of the app have stored a single request.
    if (backgroundRequests.length === 0) backgroundRequests = [stored ?? []].flat();
    latestRequest ??= backgroundRequests.at(-1);
  }
  clearTimeout(retryTimer);
  latestAttempt += 1;
  const attempt = latestAttempt;
  const areAnswered = await Promise.all(backgroundRequests.map(sendRequest));
  // When a new socket opens, an older request may still be waiting for its time limit. It must not delay the retries.
  if (areAnswered.every(Boolean) || attempt !== latestAttempt) return;
  const delayMs = RETRY_DELAYS_MS[retries] ?? RETRY_DELAYS_MS.at(-1);
  retryTimer = setTimeout(sendPendingLeave, delayMs, retries + 1);
}

/** Returns false if the request must be repeated, because its outcome is unclear. */
async function sendRequest(request: PendingLeave): Promise<boolean> {
  const { battleId, joinId, leftAt } = request;
  const { isConfirmed, isUnclear } = leaveOutcome(await leaveGameBattleV3(battleId, joinId, Date.now() - leftAt));
  if (!backgroundRequests.includes(request)) return true;
  if (isUnclear) return false;
  clearPendingLeave(battleId);
  // The server has refused for good, perhaps since a match was found.
  if (!isConfirmed) requestCurrentStatus();
  return true;
}

/**
 * Calls `next` when the player may join this battle. The server would refuse that as long as it still counts them as
 * searching for another one.
 */
export function afterLeavingOtherSearch(battleId: number | string, next: () => void) {
  if (requestsExceptFor(battleId).length > 0) void sendPendingLeave().then(next);
  else next();
}

/** Requests the status, which opens a running search or the table of a match found and paid for meanwhile. */
export const requestCurrentStatus = () => gameLobbyVariables.lobbyConnection?.sendMessage(MessageType.RECONN, {});
