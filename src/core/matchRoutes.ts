import { ROUTE_NAMES } from './ROUTE_NAMES';

export const isTable = (route: string | undefined): boolean =>
  route === ROUTE_NAMES.GameTable || route === ROUTE_NAMES.TournamentTable;

/** At a table, or in the search for one: nobody is led away from there. */
export const isInMatch = (route: string | undefined): boolean => isTable(route) || route === ROUTE_NAMES.GameSearch;
