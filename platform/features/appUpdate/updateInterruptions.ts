import { currentRoute } from '@/platform/core/navigation';

let restrictedRoutes: readonly string[] = [];

/** The screens that no update may disturb, such as a match. */
export function setRestrictedRoutes(routes: readonly string[]) {
  restrictedRoutes = routes;
}

export function mayInterrupt(): boolean {
  const route = currentRoute();
  return route !== undefined && !restrictedRoutes.includes(route);
}
