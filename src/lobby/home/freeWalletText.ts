import { APP_CONFIG } from '@/src/core/configDefaults/APP_CONFIG';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';

const builtIn = APP_CONFIG.freeAppData.wallet;

/** What the free edition calls its rewards. */
export const freeWalletText = (name: Exclude<keyof typeof builtIn, 'txnListCta'>): string =>
  gameLobbyVariables.AppConfig?.freeAppData?.wallet?.[name] || builtIn[name];
