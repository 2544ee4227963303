import { APP_CONFIG } from '@/src/core/constants/APP_CONFIG';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';

type Settings = (typeof APP_CONFIG)['common']['gameTable'];

/** From the downloaded app configuration; what it lacks, from the built-in one. */
export function gameTableSetting<Name extends keyof Settings>(name: Name): Settings[Name] {
  const downloaded = gameLobbyVariables.AppConfig?.common?.gameTable as { [Key in Name]?: Settings[Key] | null } | null;
  return downloaded?.[name] ?? APP_CONFIG.common.gameTable[name];
}
