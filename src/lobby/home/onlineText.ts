import { getCommaSeparatedNumber } from '@/platform';
import { gameConfigDefaults } from '@/src/core/configDefaults/gameConfigDefaults';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';

/** Returns the number of players online. Below the threshold it is not shown exactly. */
export function onlineText(onlinePlayerCount: number): string {
  const threshold =
    gameLobbyVariables.AppConfig?.cashAppData?.gameLobby?.onlineCountThreshold ??
    gameConfigDefaults.cashAppData.gameLobby.onlineCountThreshold;
  return onlinePlayerCount < threshold
    ? `${threshold}+ Online`
    : `${getCommaSeparatedNumber(onlinePlayerCount, false)} Online`;
}
