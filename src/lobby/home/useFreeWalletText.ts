import { useObservable } from '@/device/observable';
import { gameConfigDefaults } from '@/src/core/configDefaults/gameConfigDefaults';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';

const defaultTexts = gameConfigDefaults.freeAppData.wallet;

/** Returns a function for the texts about the free edition's rewards. The server can replace these texts. */
export function useFreeWalletText() {
  const { freeAppData } = useObservable(gameLobbyVariables.AppConfig);
  return (name: keyof typeof defaultTexts): string => freeAppData?.wallet?.[name] || defaultTexts[name];
}
