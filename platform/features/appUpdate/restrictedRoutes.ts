import { observable, useObservable } from '@/device/observable';
import { currentRoute } from '@/platform/core/navigation';

let restrictedRoutes: readonly string[] = [];

/** Sets the screens on which no update may appear, such as the sign-in, the table and the update screens. */
export function setRestrictedRoutes(routes: readonly string[]) {
  restrictedRoutes = routes;
}

/** Whether the open screen is a restricted one. True until the first screen is open. */
const isRestricted = observable(true);
export const isRestrictedRoute = isRestricted.get;
export const useIsRestrictedRoute = () => useObservable(isRestricted);

/** Checks whether the open screen is restricted. Called whenever the screen changes. */
export function updateIsRestricted() {
  const route = currentRoute();
  isRestricted.set(route === undefined || restrictedRoutes.includes(route));
}
