import { CommonActions, type NavigationState, type PartialState, StackActions } from '@react-navigation/native';
import { TorvexPlatform } from './registry/TorvexPlatform';

/** Navigation for code outside components. These functions do nothing while no navigator is mounted. */

export type Routes = Pick<ReactNavigation.RootParamList, keyof ReactNavigation.RootParamList>;
export type RouteName = keyof Routes;

/** The arguments for opening a screen: `params` is required only if the screen needs them. */
export type RouteParams<Name extends RouteName> = undefined extends Routes[Name]
  ? [params?: Routes[Name]]
  : [params: Routes[Name]];

export function getNavigation() {
  const container = TorvexPlatform.getnavigationRef()?.current;
  return container?.isReady() ? container : undefined;
}

export const currentRoute = () => getNavigation()?.getCurrentRoute()?.name as RouteName | undefined;

export const isRoute = (name: RouteName): boolean => currentRoute() === name;

/** Whether this screen, or one nested in it, is open. Always false for Home's tabs until they have loaded. */
export function isWithin(name: string): boolean {
  let state = getNavigation()?.getRootState() as PartialState<NavigationState> | undefined;
  while (state) {
    const openRoute = state.routes[state.index ?? 0];
    if (openRoute?.name === name) return true;
    state = openRoute?.state;
  }
  return false;
}

const allScreenNames = (state?: NavigationState | PartialState<NavigationState>): string[] => [
  ...(state?.routeNames ?? []),
  ...(state?.routes.flatMap((route) => allScreenNames(route.state)) ?? []),
];

/** Whether this edition has the screen or tab. Links to a missing one are not shown. */
export const hasScreen = (name: string): boolean => allScreenNames(getNavigation()?.getRootState()).includes(name);

/** Opens a screen. With `merge`, a screen that is already open keeps its other parameters. */
export function navigate<Name extends RouteName>(name: Name, ...args: [...RouteParams<Name>, merge?: boolean]) {
  const [params, merge = false] = args as unknown as [object?, boolean?];
  // `pop` returns to a screen that is already open instead of opening it again.
  getNavigation()?.dispatch(CommonActions.navigate(name, params, { merge, pop: true }));
}

export function replace<Name extends RouteName>(name: Name, ...[params]: RouteParams<Name>) {
  getNavigation()?.dispatch(StackActions.replace(name, params));
}
