import { gameConfigDefaults } from '@/src/core/configDefaults/gameConfigDefaults';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';

const builtIn = gameConfigDefaults.freeAppData.wallet;

/** Returns the free edition's texts about its rewards. */
export const freeWalletText = (name: Exclude<keyof typeof builtIn, 'txnListCta'>): string =>
  gameLobbyVariables.AppConfig?.freeAppData?.wallet?.[name] || builtIn[name];
