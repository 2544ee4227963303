import type { NavigationAction } from '@react-navigation/native';
import { navigate } from '@/platform';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { type HomeTabName, isHomeTab } from '@/src/lobby/home/isHomeTab';

export const openHomeTab = (screen: HomeTabName, params?: object) =>
  navigate(ROUTE_NAMES.Home, { screen: ROUTE_NAMES.BottomScreenNavigator, params: { screen, params } });

/** Only Home itself can open its tabs. A navigation to a tab from elsewhere fails, so repeat it through Home. */
export function onUnhandledAction({ type, payload }: NavigationAction) {
  const { name = '', params } = (payload ?? {}) as { name?: string; params?: object };
  if (type === 'NAVIGATE' && isHomeTab(name)) openHomeTab(name, params);
}
