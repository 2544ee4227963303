import type { GameRecord } from './calls';
import type { GameTab, GameType } from './gameTables';

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** `gameTypesList`: the games to choose from, by default only the app's own. */
      MyGames: { gameTypesList?: GameType[]; headerShown?: boolean } | undefined;
      /** `gameName`: the name on screen, such as "Zave". */
      MyGamesDetails: { gameData: GameRecord; gameType: GameTab; gameName: string };
    }
  }
}
