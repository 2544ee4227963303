import { showPageAddress } from '@/device/pageAddress';
import { currentRoute, InAppReview, stateChangeHandler } from '@/platform';
import { routeRelatedEvents } from '@/src/core/analytics/routeRelatedEvents';
import { IS_FREE_APP } from '@/src/core/environment';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { store } from '@/src/core/store';
import { pathOfRoute } from './deepLinks/getNavRouteFromLink';

let lastRoute: string | undefined;

/** On every change of the navigation's state. */
export function onNavigationChange() {
  const route = currentRoute();
  if (route && route !== lastRoute) {
    stateChangeHandler();
    // A match has an address of its own, and before the sign-in the address may be a link that is still to come.
    const { isUserLoggedIn } = store.getState().authStore;
    if (isUserLoggedIn && route !== ROUTE_NAMES.GameTable) showPageAddress(`/${pathOfRoute(route) ?? ''}`);
  }
  lastRoute = route;
  if (IS_FREE_APP) InAppReview.onNavigationStateChange();
  routeRelatedEvents();
}
