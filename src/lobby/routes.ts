import type { RouteName } from '@/platform';

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** Home; with parameters, one of its tabs. */
      GameDetails: { screen: 'BottomScreenNavigator'; params: { screen: RouteName; params?: object } } | undefined;
    }
  }
}
