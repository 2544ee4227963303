import { observable, useObservable } from '@/device/observable';
import { currentRoute } from '@/platform/core/navigation';

let restrictedRoutes: readonly string[] = [];

/** Screens on which no update is offered: the sign-in, and the update screens themselves. */
export function setRestrictedRoutes(routes: readonly string[]) {
  restrictedRoutes = routes;
}

const isRestricted = observable(true);
export const isRestrictedRoute = isRestricted.get;
export const useIsRestrictedRoute = () => useObservable(isRestricted);

/** Updates whether the open screen is restricted. Called whenever the screen changes. */
export function trackRoute() {
  const route = currentRoute();
  isRestricted.set(route === undefined || restrictedRoutes.includes(route));
}
