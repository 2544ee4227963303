import { atLogout } from '@/platform';
import { MessageType } from '@/protocol/lobbyValues';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { leaveGameBattleV3 } from '@/src/network/lobbyCalls';
import { leaveOutcome } from './replyOutcome';

/** The player has left this battle's search, but the server has not confirmed it. */
let leftBattle: string | undefined;
atLogout(forgetLeftSearch);

export const isLeftBehind = (battleId: number | string) => leftBattle === String(battleId);

export function forgetLeftSearch() {
  leftBattle = undefined;
}

/** Leaves a search without making the player wait for the server. Until it answers, its search is not followed. */
export async function leaveBehind(battleId: number | string) {
  leftBattle = String(battleId);
  const { hasLeft, isUnknown } = leaveOutcome(await leaveGameBattleV3(battleId));
  if (isUnknown || !isLeftBehind(battleId)) return;
  forgetLeftSearch();
  // A match that was found meanwhile has been paid for: its status leads to the table.
  if (!hasLeft) gameLobbyVariables.lobbyConnection?.sendMessage(MessageType.RECONN, {});
}
