import { JOIN_STATUS_CODES } from '@/protocol/lobbyValues';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { ShowToast } from '@/src/core/ShowToast';
import { joinGameBattleV3, leaveGameBattleV3 } from '@/src/network/lobbyCalls';
import { cleanAndResetToHome } from './cleanAndResetToHome';

export function showToastAndGoToLobby(message?: string) {
  if (message) ShowToast(message);
  cleanAndResetToHome();
}

/** Asks the server to search. How the search goes comes over the lobby's line. */
export async function callJoinBattleApi(battleId: number | string) {
  const result = await joinGameBattleV3(battleId);
  if (result.isError || !result.data || result.data.err) {
    showToastAndGoToLobby('Game join failed. Please try again.');
    return;
  }
  const { statusCode, message, shouldExit, data } = result.data.data ?? {};
  if (statusCode === JOIN_STATUS_CODES.SUCCESS && !shouldExit) return;
  const isRunning = statusCode === JOIN_STATUS_CODES.ALREADY_SEARCH_OR_MATCH_RUNNING && !shouldExit;
  // A new line asks for the status of what runs.
  if (isRunning && data?.templateId === String(battleId)) gameLobbyVariables.lobbyConnection?.reconnectWS();
  else showToastAndGoToLobby(message);
}

/** Whether the server has let the player go. */
export async function callLeaveBattleApi(battleId: number | string): Promise<boolean> {
  const result = await leaveGameBattleV3(battleId);
  if (result.isError || !result.data || result.data.err) {
    ShowToast('Game leave failed. Please try again.');
    return false;
  }
  const { status, data } = result.data;
  if (status?.errors || data?.statusCode === JOIN_STATUS_CODES.SUCCESS) return true;
  if (data?.statusCode === JOIN_STATUS_CODES.ERROR) gameLobbyVariables.lobbyConnection?.reconnectWS();
  if (data?.message) ShowToast(data.message);
  return false;
}
