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
  /** Whether the player has left the search screen, so that the request is repeated in the background. */
  isInBackground?: boolean;
}

/** The last delay repeats. At first short, as the player may be matched and charged meanwhile. */
const RETRY_DELAYS_MS = [2_000, 2_000, 2_000, 5_000];

/**
 * From the oldest to the latest. There are several if the player has cancelled another search before the server has
 * ended the first one. All but the latest are in the background.
 */
let requests: PendingLeave[] = [];
let retryTimer: ReturnType<typeof setTimeout> | undefined;
let latestAttempt = 0;
atLogout(() => {
  clearTimeout(retryTimer);
  // The logout itself clears the storage.
  requests = [];
});

const requestsExceptFor = (battleId: number | string) =>
  requests.filter((request) => request.battleId !== String(battleId));

const backgroundRequests = () => requests.filter(({ isInBackground }) => isInBackground);

/** Whether the player has left this battle's search, but the server may not know it yet. */
export const isLeavePending = (battleId: number | string) =>
  backgroundRequests().some((request) => request.battleId === String(battleId));

function storeRequests(newRequests: PendingLeave[]) {
  requests = newRequests;
  void cacheStoreObjectData(CACHE.LEFT_SEARCH, requests.length > 0 ? requests : null);
}

/** Forgets all requests to leave this battle's search. */
export function clearPendingLeave(battleId: number | string) {
  storeRequests(requestsExceptFor(battleId));
  if (backgroundRequests().length === 0) clearTimeout(retryTimer);
}

/** Forgets the request whose search screen is still open. */
export const clearForegroundLeave = () => storeRequests(backgroundRequests());

/** Stores a new request to leave, but doesn't send it. If the app is closed now, it is sent at the next start. */
export function storePendingLeave(battleId: number | string): PendingLeave {
  const request = { battleId: String(battleId), joinId: getLastJoinId(), leftAt: Date.now() };
  storeRequests([...backgroundRequests(), request]);
  return request;
}

/** Whether this is still the latest request: the player may have left another search since. */
export const isLatestLeave = (request: PendingLeave) => request === requests.at(-1);

/**
 * Returns the pending requests as parameters for the lobby socket's address. After a network failure, the socket often
 * reaches the server earlier than an HTTP call.
 */
export const pendingLeaveQuery = () =>
  requests
    .map(({ battleId, joinId = '', leftAt }) => `&left=${battleId}&joinId=${joinId}&leftMsAgo=${Date.now() - leftAt}`)
    .join('');

/** Leaves a search without waiting for the server. Until it responds, messages that the search goes on are ignored. */
export const leaveInBackground = (battleId: number | string) => repeatInBackground(storePendingLeave(battleId));

/** Sends a request until its outcome is clear. One that arrives late still ends only the search that it names. */
export function repeatInBackground(request: PendingLeave): Promise<void> {
  request.isInBackground = true;
  requests = [...requestsExceptFor(request.battleId), request];
  return sendPendingLeave();
}

/** Sends the pending requests, if any, until their outcomes are clear. Also called whenever the lobby socket opens. */
export async function sendPendingLeave(retries = 0) {
  if (backgroundRequests().length === 0) {
    // After a restart, the requests are only in the storage.
    const connection = gameLobbyVariables.lobbyConnection;
    const stored = await cacheGetObjectData<PendingLeave | PendingLeave[]>(CACHE.LEFT_SEARCH);
    // Each session has its own connection. If it has changed, another user may have signed in meanwhile.
    if (connection !== gameLobbyVariables.lobbyConnection) return;
    // Older versions of the app have stored a single request.
    const storedRequests = [stored ?? []].flat().map((request) => ({ ...request, isInBackground: true }));
    if (backgroundRequests().length === 0) requests = [...storedRequests, ...requests];
  }
  clearTimeout(retryTimer);
  latestAttempt += 1;
  const attempt = latestAttempt;
  const areAnswered = await Promise.all(backgroundRequests().map(sendRequest));
  // Only the latest attempt schedules a retry: an older one may still be waiting for a response.
  if (areAnswered.every(Boolean) || attempt !== latestAttempt) return;
  const delayMs = RETRY_DELAYS_MS[retries] ?? RETRY_DELAYS_MS.at(-1);
  retryTimer = setTimeout(sendPendingLeave, delayMs, retries + 1);
}

/** Returns false if the request must be repeated, because its outcome is unclear. */
async function sendRequest(request: PendingLeave): Promise<boolean> {
  const { battleId, joinId, leftAt } = request;
  const { isConfirmed, isUnclear } = leaveOutcome(await leaveGameBattleV3(battleId, joinId, Date.now() - leftAt));
  if (!requests.includes(request)) return true;
  if (isUnclear) return false;
  clearPendingLeave(battleId);
  // The server's refusal is final, perhaps because a match was found.
  if (!isConfirmed) requestCurrentStatus();
  return true;
}

/**
 * Calls `next` after one more attempt to leave other searches, even if its outcome is unclear. The server refuses a
 * join as long as it still counts the player as searching for another battle.
 */
export function afterLeavingOtherSearch(battleId: number | string, next: () => void) {
  if (backgroundRequests().some((request) => request.battleId !== String(battleId))) void sendPendingLeave().then(next);
  else next();
}

/** Requests the status, which opens a running search or the table of a match found and paid for meanwhile. */
export const requestCurrentStatus = () => gameLobbyVariables.lobbyConnection?.sendMessage(MessageType.RECONN, {});
