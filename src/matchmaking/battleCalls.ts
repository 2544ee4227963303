import { forgetLocationCheck } from '@/platform';
import type { SeenTerms } from '@/protocol/lobbyRecords';
import { JOIN_STATUS_CODES, MessageType } from '@/protocol/lobbyValues';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { startRefusalCooldown } from '@/src/core/refusalCooldown';
import { ShowToast } from '@/src/core/ShowToast';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { joinGameBattleV3, leaveGameBattleV3 } from '@/src/network/lobbyCalls';
import { cleanAndResetToHome } from './cleanAndResetToHome';
import { joinAnswered, leaveAnswered } from './events';
import {
  clearForegroundLeave,
  clearPendingLeave,
  isLatestLeave,
  leaveInBackground,
  repeatInBackground,
  requestCurrentStatus,
  storePendingLeave,
} from './pendingLeave';
import { joinOutcome, leaveOutcome } from './replyOutcome';
import { isMatched } from './searchReaction';
import { MATCH_MAKING_ACTIONS } from './state/gameSearch';

export function showToastAndGoToLobby(message?: string) {
  if (message) ShowToast(message);
  cleanAndResetToHome();
}

/**
 * Asks the server to search, and shows why if it refuses. Returns whether the server is searching, but always false if
 * `isActive` returns false by then: the player has left, or the lobby socket has already reported the search.
 */
export async function callJoinBattleApi(
  battleId: number | string,
  seenTerms: SeenTerms | undefined,
  isActive: () => boolean,
): Promise<boolean> {
  // The player wants to be in this search again, so stop repeating the earlier request to leave it. Not sooner: if a
  // weak connection had prevented this join, the player would have remained in the earlier search.
  clearPendingLeave(battleId);
  const result = await joinGameBattleV3(battleId, seenTerms);
  const outcome = joinOutcome(result, battleId);
  joinAnswered(battleId, result, outcome.statusCode);
  if (outcome.statusCode === JOIN_STATUS_CODES.INVALID_LOCATION) forgetLocationCheck();
  if (!isActive()) return false;
  if (!outcome.isSearching) {
    // The player is told that the search has failed, so they must not be charged for it.
    if (outcome.isUnclear) void leaveInBackground(battleId);
    // A player who is tapping quickly must not join again before having read the message.
    else if (outcome.message) startRefusalCooldown(battleId);
    showToastAndGoToLobby(outcome.message);
  }
  const { lobbyConnection } = gameLobbyVariables;
  // Earlier statuses don't belong to this search. Request its current one (`RECONN`), in case the first was lost.
  if (outcome.isSearching) sendAction(MATCH_MAKING_ACTIONS.CLEAR_GAME_STATE);
  if (outcome.needsReconnect) lobbyConnection?.reconnectWS();
  else if (outcome.isSearching) lobbyConnection?.sendMessage(MessageType.RECONN, {});
  return outcome.isSearching;
}

/**
 * Asks the server to end the search. Returns true if the player must stay on the search screen: the server refuses, or
 * has found a match. Always false if `canStay` returns false.
 */
export async function callLeaveBattleApi(battleId: number | string, canStay: () => boolean): Promise<boolean> {
  const request = storePendingLeave(battleId);
  const result = await leaveGameBattleV3(battleId, request.joinId);
  leaveAnswered(battleId, result);
  const { canExit, isConfirmed, isUnclear, message, needsReconnect } = leaveOutcome(result);
  // Once a match is found, it is charged, so its table must open, even if the server doesn't respond.
  const mustExit = canExit && (isConfirmed || !isMatched(store.getState().gameSearch.status));
  // On a slow network, the player may already be leaving the next search.
  if (isLatestLeave(request)) {
    if (mustExit && isUnclear) void repeatInBackground(request);
    else clearForegroundLeave();
  }
  // The server has refused for good, perhaps since a match was found: its status then opens the table.
  if (canExit && !isUnclear && !isConfirmed) requestCurrentStatus();
  if (mustExit || !canStay()) return false;
  if (needsReconnect) gameLobbyVariables.lobbyConnection?.reconnectWS();
  if (message) ShowToast(message);
  return true;
}
