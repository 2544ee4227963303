import { CommonActions, createNavigationContainerRef } from '@react-navigation/native';
import { useSyncExternalStore } from 'react';
import { currentRoute, getNavigation, type RouteName, type RouteParams, TorvexPlatform } from '@/platform';
import { ROUTE_NAMES } from './ROUTE_NAMES';

/** The app's one navigation container, for code outside screens; the platform moves the same one. */
export const navigationRef = createNavigationContainerRef();
TorvexPlatform.setNavigationRef(navigationRef);

export function resetToScreen<Name extends RouteName>(name: Name, ...[params]: RouteParams<Name>) {
  getNavigation()?.dispatch(CommonActions.reset({ index: 0, routes: [{ name, params }] }));
}

export const resetToHome = () => resetToScreen(ROUTE_NAMES.Home);

const onRoute = (tell: () => void) => {
  const stops = [navigationRef.addListener('ready', tell), navigationRef.addListener('state', tell)];
  return () => {
    for (const stop of stops) stop();
  };
};

/** The open screen's name, for what stands beside the screens. */
export const useCurrentRoute = () => useSyncExternalStore(onRoute, currentRoute);
