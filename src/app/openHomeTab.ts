import type { NavigationAction } from '@react-navigation/native';
import { navigate } from '@/platform';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { type HomeTabName, isHomeTab } from '@/src/lobby/home/isHomeTab';

/** Opens one of the tabs at the bottom of Home, from any screen. */
export const openHomeTab = (screen: HomeTabName, params?: object) =>
  navigate(ROUTE_NAMES.Home, { screen: ROUTE_NAMES.BottomScreenNavigator, params: { screen, params } });

/**
 * Called when the navigation doesn't find a screen. That happens for Home's tabs, which only Home itself can open: then
 * this opens them through Home.
 */
export function onUnhandledAction({ type, payload }: NavigationAction) {
  const { name = '', params } = (payload ?? {}) as { name?: string; params?: object };
  if (type === 'NAVIGATE' && isHomeTab(name)) openHomeTab(name, params);
}
