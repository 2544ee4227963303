/** The game's own screens. The platform's screens are in its own route tables. */
export const ROUTE_NAMES = {
  GameTable: 'GameTable',
  TournamentTable: 'TournamentTable',
  /** Shown while the server searches for an opponent. */
  GameSearch: 'GameSearch',
  TournamentCardDetail: 'TournamentCardDetail',
  /** The stack's first screen: the side drawer with the bottom tabs in it. */
  Home: 'GameDetails',
  Lobby: 'Lobby',
  BottomScreenNavigator: 'BottomScreenNavigator',
} as const;

type GameScreen = (typeof ROUTE_NAMES)[keyof typeof ROUTE_NAMES];

declare global {
  namespace ReactNavigation {
    /** Navigation only accepts these names. A feature declares the parameters of its screens in its `routes.ts`. */
    interface RootParamList extends Record<GameScreen, object | undefined> {}
  }
}
