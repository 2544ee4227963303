import { ROUTE_NAMES } from './ROUTE_NAMES';

export const isTable = (route: string | undefined): boolean =>
  route === ROUTE_NAMES.GameTable || route === ROUTE_NAMES.TournamentTable;

/** Whether the screen is a table or the search for one. Nothing may take the player away from there. */
export const isInMatch = (route: string | undefined): boolean => isTable(route) || route === ROUTE_NAMES.GameSearch;
