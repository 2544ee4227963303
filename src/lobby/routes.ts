import type { RouteName } from '@/platform';

/** The parameters of links to the lobby. Anyone can create a link, so don't trust them. */
export interface LobbyParams {
  /** "ONE" for games, "TWO" for tournaments. */
  tab?: string;
  /** The filter to select in that tab: for games "FAST" or "CLASSIC", for tournaments "JOIN", "FREE" or "JOINED". */
  subtab?: string;
  tournamentId?: string;
  /** The dialog to open over the lobby: "kestrinIntro" or "contestConfirm". */
  popup?: string;
  /** The battle that the dialog is about. */
  templateId?: string;
  /** If not empty, the dialog "contestConfirm" introduces instant contests. */
  intro?: string;
  /** Where the player found the link, for analytics. */
  src?: string;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** Home. The parameters select one of its tabs. */
      GameDetails: { screen: 'BottomScreenNavigator'; params: { screen: RouteName; params?: object } } | undefined;
      Lobby: LobbyParams | undefined;
    }
  }
}
