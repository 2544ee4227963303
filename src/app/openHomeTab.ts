import type { NavigationAction } from '@react-navigation/native';
import { getNavigation, navigate } from '@/platform';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { type HomeTabName, isHomeTab } from '@/src/lobby/home/isHomeTab';

export function openHomeTab(screen: HomeTabName, params?: object) {
  const tab = { screen: ROUTE_NAMES.BottomScreenNavigator, params: { screen, params } };
  const openScreens = getNavigation()?.getRootState()?.routes ?? [];
  if (openScreens.some(({ name }) => name === ROUTE_NAMES.Home)) return navigate(ROUTE_NAMES.Home, tab);
  // After a match, its result is the first screen. Leave it, so that the back key doesn't return to it.
  void import('@/src/gameTable/leaveTable').then(({ leaveTableForHome }) => {
    leaveTableForHome();
    navigate(ROUTE_NAMES.Home, tab);
  });
}

/** Only Home itself can open its tabs. A navigation to a tab from elsewhere fails, so repeat it through Home. */
export function onUnhandledAction({ type, payload }: NavigationAction) {
  const { name = '', params } = (payload ?? {}) as { name?: string; params?: object };
  if (type === 'NAVIGATE' && isHomeTab(name)) openHomeTab(name, params);
}
