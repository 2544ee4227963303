import type { SeenTerms } from '@/protocol/lobbyRecords';
import { MessageType } from '@/protocol/lobbyValues';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { noteRefusal } from '@/src/core/restAfterRefusal';
import { ShowToast } from '@/src/core/ShowToast';
import { sendAction } from '@/src/core/sendAction';
import { joinGameBattleV3, leaveGameBattleV3 } from '@/src/network/lobbyCalls';
import { cleanAndResetToHome } from './cleanAndResetToHome';
import { joinAnswered, leaveAnswered } from './events';
import { followWhatRuns, forgetLeftSearch, isLeftBehind, keepWishToLeave, leaveBehind } from './leaveBehind';
import { joinOutcome, leaveOutcome } from './replyOutcome';
import { MATCH_MAKING_ACTIONS } from './state/gameSearch';

export function showToastAndGoToLobby(message?: string) {
  if (message) ShowToast(message);
  cleanAndResetToHome();
}

/**
 * Asks the server to search. How the search goes comes over the lobby's line; an answer that `isWaited` for no more
 * changes nothing. True when the search runs and no status has told of it yet.
 */
export async function callJoinBattleApi(
  battleId: number | string,
  seen: SeenTerms | undefined,
  isWaited: () => boolean,
): Promise<boolean> {
  // Not before: who turns back on a weak line still wants no match of the search that was left.
  if (isLeftBehind(battleId)) forgetLeftSearch();
  // The server looks for the match in the window that it has heard last.
  gameLobbyVariables.lobbyConnection?.checkIfAlive(() => {});
  const result = await joinGameBattleV3(battleId, seen);
  const outcome = joinOutcome(result, battleId);
  joinAnswered(battleId, result, outcome.statusCode);
  if (!isWaited()) return false;
  if (!outcome.isSearching) {
    // Nobody pays for a search that is taken for a failed one.
    if (outcome.isUnclear) void leaveBehind(battleId);
    else if (outcome.message) noteRefusal(battleId);
    showToastAndGoToLobby(outcome.message);
  }
  const { lobbyConnection } = gameLobbyVariables;
  // What came before the answer tells nothing of this search, and its first status can be lost with the line.
  if (outcome.isSearching) sendAction(MATCH_MAKING_ACTIONS.CLEAR_GAME_STATE);
  if (outcome.reconnects) lobbyConnection?.reconnectWS();
  else if (outcome.isSearching) lobbyConnection?.sendMessage(MessageType.RECONN, {});
  return outcome.isSearching;
}

/** Whether the player is still in the search. */
export async function callLeaveBattleApi(battleId: number | string, isWaited: () => boolean): Promise<boolean> {
  const { joinId } = keepWishToLeave(battleId);
  const result = await leaveGameBattleV3(battleId, joinId);
  leaveAnswered(battleId, result);
  const { hasLeft, isConfirmed, isUnclear, message, reconnects } = leaveOutcome(result);
  if (hasLeft && isUnclear) void leaveBehind(battleId);
  else if (!isLeftBehind(battleId)) forgetLeftSearch();
  if (hasLeft && !isUnclear && !isConfirmed) followWhatRuns();
  if (hasLeft || !isWaited()) return false;
  if (reconnects) gameLobbyVariables.lobbyConnection?.reconnectWS();
  if (message) ShowToast(message);
  return true;
}
