import { getCommaSeparatedNumber } from '@/platform';
import { gameConfigDefaults } from '@/src/core/configDefaults/gameConfigDefaults';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';

/** Returns a text such as "1,234 Online" or, below the threshold, "500+ Online". */
export function onlineText(onlinePlayerCount: number): string {
  const threshold =
    gameLobbyVariables.AppConfig.get().cashAppData?.gameLobby?.onlineCountThreshold ??
    gameConfigDefaults.cashAppData.gameLobby.onlineCountThreshold;
  if (onlinePlayerCount < threshold) return `${threshold}+ Online`;
  const withRupeeSign = false;
  return `${getCommaSeparatedNumber(onlinePlayerCount, withRupeeSign)} Online`;
}
