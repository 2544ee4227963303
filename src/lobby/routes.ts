import type { RouteName } from '@/platform';

/** What a link can ask of the lobby. Anybody can make one. */
export interface LobbyParams {
  /** "TWO" for tournaments, anything else for games. */
  tab?: string;
  /** Of the games "FAST" or "CLASSIC", of the tournaments "JOIN", "FREE" or "JOINED". */
  subtab?: string;
  tournamentId?: string;
  /** A dialog over the lobby: "kestrinIntro" or "contestConfirm". */
  popup?: string;
  /** The battle that the dialog is about. */
  templateId?: string;
  /** With any text in it, the confirmation introduces the contest as well. */
  intro?: string;
  src?: string;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** Home; with parameters, one of its tabs. */
      GameDetails: { screen: 'BottomScreenNavigator'; params: { screen: RouteName; params?: object } } | undefined;
      Lobby: LobbyParams | undefined;
    }
  }
}
