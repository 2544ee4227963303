import { CommonActions, createNavigationContainerRef } from '@react-navigation/native';
import { getNavigation, TorvexPlatform } from '@/platform';
import { ROUTE_NAMES } from './ROUTE_NAMES';

/** The app's one navigation container, for code outside screens; the platform moves the same one. */
export const navigationRef = createNavigationContainerRef();
TorvexPlatform.setNavigationRef(navigationRef);

export function resetToScreen(name: string, params?: object) {
  getNavigation()?.dispatch(CommonActions.reset({ index: 0, routes: [{ name, params }] }));
}

export const resetToHome = () => resetToScreen(ROUTE_NAMES.Home);
