import { CommonActions, createNavigationContainerRef } from '@react-navigation/native';
import { useSyncExternalStore } from 'react';
import { currentRoute, getNavigation, type RouteName, type RouteParams, TorvexPlatform } from '@/platform';
import { ROUTE_NAMES } from './ROUTE_NAMES';

/** The app's only navigation container, for code outside screens. The platform uses the same one. */
export const navigationRef = createNavigationContainerRef();
TorvexPlatform.setNavigationRef(navigationRef);

/** Opens a screen and closes all others, so that the back button doesn't return to them. */
export function resetToScreen<Name extends RouteName>(name: Name, ...[params]: RouteParams<Name>) {
  getNavigation()?.dispatch(CommonActions.reset({ index: 0, routes: [{ name, params }] }));
}

export const resetToHome = () => resetToScreen(ROUTE_NAMES.Home);

const subscribeToRoute = (onChange: () => void) => {
  const unsubscribers = [navigationRef.addListener('ready', onChange), navigationRef.addListener('state', onChange)];
  return () => {
    for (const unsubscribe of unsubscribers) unsubscribe();
  };
};

/** Returns the name of the open screen, for components outside the screens. */
export const useCurrentRoute = () => useSyncExternalStore(subscribeToRoute, currentRoute);
