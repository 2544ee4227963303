import { gameConfigDefaults } from './configDefaults/gameConfigDefaults';
import { gameLobbyVariables } from './gameLobbyVariables';

type Common = typeof gameConfigDefaults.common;

/** A phone that knocks more often than this would flood the server. */
const LOWEST: Partial<Record<string, number>> = {
  pingDuration: 500,
  pingThreshold: 100,
  socketAutoReconnInterval: 500,
  maxConsecutivePingMisses: 1,
};

/** From the downloaded app configuration; what it lacks, from the built-in one. */
export function commonSetting<Group extends keyof Common, Name extends keyof Common[Group]>(
  group: Group,
  name: Name,
): Common[Group][Name] {
  const downloaded = gameLobbyVariables.AppConfig?.common?.[group] as Partial<Common[Group]> | undefined;
  const value = downloaded?.[name] ?? gameConfigDefaults.common[group][name];
  const lowest = LOWEST[String(name)];
  return lowest ? (Math.max(Number(value), lowest) as Common[Group][Name]) : value;
}

export const lobbySetting = <Name extends keyof Common['gameLobby']>(name: Name) => commonSetting('gameLobby', name);
