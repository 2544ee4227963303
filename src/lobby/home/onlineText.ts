import { getCommaSeparatedNumber } from '@/platform';
import { APP_CONFIG } from '@/src/core/configDefaults/APP_CONFIG';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';

/** A small number is not told exactly. */
export function onlineText(onlinePlayerCount: number): string {
  const threshold =
    gameLobbyVariables.AppConfig?.cashAppData?.gameLobby?.onlineCountThreshold ??
    APP_CONFIG.cashAppData.gameLobby.onlineCountThreshold;
  return onlinePlayerCount < threshold
    ? `${threshold}+ Online`
    : `${getCommaSeparatedNumber(onlinePlayerCount, false)} Online`;
}
