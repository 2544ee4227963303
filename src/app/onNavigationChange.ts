import { findFocusedRoute } from '@react-navigation/native';
import { showPageAddress } from '@/device/pageAddress';
import { focusPage } from '@/device/screenReader';
import {
  actionCreator,
  blockInterruptions,
  cancelLocationCheck,
  closeExitAlert,
  currentRoute,
  getNavigation,
  InAppReview,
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

/** Returns the path of the open screen, or of the nearest one below it that has a link. */
function addressPath(): string {
  const screens = getNavigation()?.getRootState()?.routes ?? [];
  const names = screens.map(({ name, state }) => (state && findFocusedRoute(state)?.name) ?? name);
  return names.map((name) => pathOfRoute(name as RouteName)).findLast((path) => path !== undefined) ?? '';
}

/** Called on every change of the navigation state. Updates everything that depends on the open screen. */
export function onNavigationChange() {
  const route = currentRoute();
  blockInterruptions('match', isInMatch(route));
  blockInterruptions('receipt', route === PlatformRoutes.ADD_CASH_SUCCESS.mobileRoute);
  if (route && route !== lastRoute) {
    if (lastRoute) focusPage();
    // Cancel what was started before: its dialogs would cover the match, or let the user avoid the update.
    const isUpdate = UPDATE_ROUTES.includes(route);
    if (isInMatch(route) || isUpdate) {
      cancelLocationCheck();
      closeExitAlert();
    }
    if (isUpdate) {
      updateDialogAction('NONE');
      store.dispatch(actionCreator.dialogActions.closeDialog());
    }
    // Offers an update of the app, if one is waiting for this screen.
    stateChangeHandler();
    // A table keeps the link that opened it. Before the sign-in, the address may be a link that still has to be handled.
    const { isUserLoggedIn } = store.getState().authStore;
    if (isUserLoggedIn && route !== ROUTE_NAMES.GameTable) showPageAddress(`/${addressPath()}`);
    if (!isUserLoggedIn && wasSignedIn) showPageAddress('/');
    wasSignedIn = isUserLoggedIn;
  }
  lastRoute = route;
  if (IS_FREE_APP) InAppReview.onNavigationStateChange();
  routeRelatedEvents();
}
