import { gameConfigDefaults } from '@/src/core/configDefaults/gameConfigDefaults';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';

const defaultTexts = gameConfigDefaults.freeAppData.wallet;

/** Returns a text about the free edition's rewards, such as the wallet's title. The server can replace these texts. */
export const freeWalletText = (name: keyof typeof defaultTexts): string =>
  gameLobbyVariables.AppConfig?.freeAppData?.wallet?.[name] || defaultTexts[name];
