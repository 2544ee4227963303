import { getCommaSeparatedNumber } from '@/platform';
import { gameConfigDefaults } from '@/src/core/configDefaults/gameConfigDefaults';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';

/** A small number is not told exactly. */
export function onlineText(onlinePlayerCount: number): string {
  const threshold =
    gameLobbyVariables.AppConfig?.cashAppData?.gameLobby?.onlineCountThreshold ??
    gameConfigDefaults.cashAppData.gameLobby.onlineCountThreshold;
  return onlinePlayerCount < threshold
    ? `${threshold}+ Online`
    : `${getCommaSeparatedNumber(onlinePlayerCount, false)} Online`;
}
