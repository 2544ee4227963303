import type { SeenTerms } from '@/protocol/lobbyRecords';
import { MessageType } from '@/protocol/lobbyValues';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { startRefusalCooldown } from '@/src/core/refusalCooldown';
import { ShowToast } from '@/src/core/ShowToast';
import { sendAction } from '@/src/core/sendAction';
import { joinGameBattleV3, leaveGameBattleV3 } from '@/src/network/lobbyCalls';
import { cleanAndResetToHome } from './cleanAndResetToHome';
import { joinAnswered, leaveAnswered } from './events';
import {
  clearPendingLeave,
  isLatestLeave,
  isLeavePending,
  leaveInBackground,
  requestCurrentStatus,
  storePendingLeave,
} from './pendingLeave';
import { joinOutcome, leaveOutcome } from './replyOutcome';
import { MATCH_MAKING_ACTIONS } from './state/gameSearch';

export function showToastAndGoToLobby(message?: string) {
  if (message) ShowToast(message);
  cleanAndResetToHome();
}

/**
 * Asks the server to search. The progress arrives over the lobby socket. If `isActive` returns false when the response
 * arrives, the response is ignored. Returns true if the search is running and no status has reported it yet.
 */
export async function callJoinBattleApi(
  battleId: number | string,
  seen: SeenTerms | undefined,
  isActive: () => boolean,
): Promise<boolean> {
  // Not earlier: if a weak connection prevents this join, the player must still be removed from the search they left.
  if (isLeavePending(battleId)) clearPendingLeave();
  // Ping first: the server opens the match in the window that it last heard from.
  gameLobbyVariables.lobbyConnection?.checkIfAlive(() => {});
  const result = await joinGameBattleV3(battleId, seen);
  const outcome = joinOutcome(result, battleId);
  joinAnswered(battleId, result, outcome.statusCode);
  if (!isActive()) return false;
  if (!outcome.isSearching) {
    // The player is told that the search has failed, so they must not be charged for it.
    if (outcome.isUnclear) void leaveInBackground(battleId);
    else if (outcome.message) startRefusalCooldown(battleId);
    showToastAndGoToLobby(outcome.message);
  }
  const { lobbyConnection } = gameLobbyVariables;
  // Earlier statuses don't belong to this search, and its first status may have been lost with the connection.
  if (outcome.isSearching) sendAction(MATCH_MAKING_ACTIONS.CLEAR_GAME_STATE);
  if (outcome.reconnects) lobbyConnection?.reconnectWS();
  else if (outcome.isSearching) lobbyConnection?.sendMessage(MessageType.RECONN, {});
  return outcome.isSearching;
}

/** Returns whether the player is still in the search. */
export async function callLeaveBattleApi(battleId: number | string, canStay: () => boolean): Promise<boolean> {
  const request = storePendingLeave(battleId);
  const result = await leaveGameBattleV3(battleId, request.joinId);
  leaveAnswered(battleId, result);
  const { hasLeft, isConfirmed, isUnclear, message, reconnects } = leaveOutcome(result);
  // On a slow network, the player may already be leaving the next search.
  if (isLatestLeave(request)) {
    if (hasLeft && isUnclear) void leaveInBackground(battleId);
    else if (!isLeavePending(battleId)) clearPendingLeave();
  }
  if (hasLeft && !isUnclear && !isConfirmed) requestCurrentStatus();
  if (hasLeft || !canStay()) return false;
  if (reconnects) gameLobbyVariables.lobbyConnection?.reconnectWS();
  if (message) ShowToast(message);
  return true;
}
