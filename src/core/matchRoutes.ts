import { ROUTE_NAMES } from './ROUTE_NAMES';

export const isTable = (route: string | undefined): boolean =>
  route === ROUTE_NAMES.GameTable || route === ROUTE_NAMES.TournamentTable;

/** Whether the player is at a table or in a search. Notices must not take them away from there. */
export const isInMatch = (route: string | undefined): boolean => isTable(route) || route === ROUTE_NAMES.GameSearch;
