import { APP_CONFIG } from '@/src/app/constants/APP_CONFIG';
import { gameLobbyVariables } from '@/src/app/gameLobbyVariables';

type Settings = (typeof APP_CONFIG)['common']['gameTable'];

/** From the downloaded app configuration; what it lacks, from the built-in one. */
export const gameTableSetting = <Name extends keyof Settings>(name: Name): Settings[Name] =>
  gameLobbyVariables.AppConfig?.common?.gameTable?.[name] ?? APP_CONFIG.common.gameTable[name];
