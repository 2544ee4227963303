import { showPageAddress } from '@/device/pageAddress';
import { currentRoute, stateChangeHandler } from '@/platform';
import { routeRelatedEvents } from './analytics/routeRelatedEvents';
import { pathOfRoute } from './deepLinks/getNavRouteFromLink';
import { ROUTE_NAMES } from './ROUTE_NAMES';

let lastRoute: string | undefined;

/** On every change of the navigation's state. */
export function onNavigationChange() {
  const route = currentRoute();
  if (route && route !== lastRoute) {
    stateChangeHandler();
    // A match has an address of its own.
    if (route !== ROUTE_NAMES.GameTable) showPageAddress(`/${pathOfRoute(route) ?? ''}`);
  }
  lastRoute = route;
  routeRelatedEvents();
}
