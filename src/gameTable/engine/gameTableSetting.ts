import { APP_CONFIG } from '@/src/core/constants/APP_CONFIG';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';

type Settings = (typeof APP_CONFIG)['common']['gameTable'];

/** A phone that knocks more often than this would flood the server. */
const LOWEST: { readonly [Name in keyof Settings]?: number } = {
  pingDuration: 500,
  pingThreshold: 100,
  socketAutoReconnInterval: 500,
  maxConsecutivePingMisses: 1,
};

/** From the downloaded app configuration; what it lacks, from the built-in one. */
export function gameTableSetting<Name extends keyof Settings>(name: Name): Settings[Name] {
  const downloaded = gameLobbyVariables.AppConfig?.common?.gameTable as { [Key in Name]?: Settings[Key] | null } | null;
  const value = downloaded?.[name] ?? APP_CONFIG.common.gameTable[name];
  const lowest = LOWEST[name];
  return lowest ? (Math.max(Number(value), lowest) as Settings[Name]) : value;
}
