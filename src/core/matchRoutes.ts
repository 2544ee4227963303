import { ROUTE_NAMES } from './ROUTE_NAMES';

/** Whether the screen is the table of a battle or a tournament. */
export const isTable = (route: string | undefined): boolean =>
  route === ROUTE_NAMES.GameTable || route === ROUTE_NAMES.TournamentTable;

/**
 * Whether the screen is a table or the search for an opponent. Links and notices must not take the player away from
 * these.
 */
export const isInMatch = (route: string | undefined): boolean => isTable(route) || route === ROUTE_NAMES.GameSearch;
