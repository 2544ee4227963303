import { findFocusedRoute } from '@react-navigation/native';
import { showPageAddress } from '@/device/pageAddress';
import {
  actionCreator,
  closeExitAlert,
  currentRoute,
  getNavigation,
  InAppReview,
  keepUndisturbed,
  leaveGate,
  PlatformRoutes,
  type RouteName,
  stateChangeHandler,
} from '@/platform';
import { routeRelatedEvents } from '@/src/core/analytics/routeRelatedEvents';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { IS_FREE_APP } from '@/src/core/environment';
import { isInMatch } from '@/src/core/matchRoutes';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { store } from '@/src/core/store';
import { pathOfRoute } from './deepLinks/getNavRouteFromLink';

const { APP_UPDATE, IMMEDIATE_INAPP_UPDATE } = PlatformRoutes;
const UPDATE_ROUTES: string[] = [APP_UPDATE.mobileRoute, IMMEDIATE_INAPP_UPDATE.mobileRoute];

let lastRoute: string | undefined;
let wasSignedIn = false;

/** A reload leads back to the open screen, or to the nearest one under it that a link can open. */
function pathOfPage(): string {
  const screens = getNavigation()?.getRootState()?.routes ?? [];
  const names = screens.map(({ name, state }) => (state && findFocusedRoute(state)?.name) ?? name);
  return names.map((name) => pathOfRoute(name as RouteName)).findLast((path) => path !== undefined) ?? '';
}

/** On every change of the navigation's state. */
export function onNavigationChange() {
  const route = currentRoute();
  keepUndisturbed('match', isInMatch(route));
  keepUndisturbed('receipt', route === PlatformRoutes.ADD_CASH_SUCCESS.mobileRoute);
  if (route && route !== lastRoute) {
    // What was begun before would lie over the match, or lead past the update.
    const isUpdate = UPDATE_ROUTES.includes(route);
    if (isInMatch(route) || isUpdate) {
      leaveGate();
      closeExitAlert();
    }
    if (isUpdate) {
      updateDialogAction('NONE');
      store.dispatch(actionCreator.dialogActions.closeDialog());
    }
    stateChangeHandler();
    // A match has an address of its own, and before the sign-in the address may be a link that is still to come.
    const { isUserLoggedIn } = store.getState().authStore;
    if (isUserLoggedIn && route !== ROUTE_NAMES.GameTable) showPageAddress(`/${pathOfPage()}`);
    if (!isUserLoggedIn && wasSignedIn) showPageAddress('/');
    wasSignedIn = isUserLoggedIn;
  }
  lastRoute = route;
  if (IS_FREE_APP) InAppReview.onNavigationStateChange();
  routeRelatedEvents();
}
