import { getNavigation, type Routes } from '@/platform';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { store } from '@/src/core/store';
import { fetchTournamentDetail } from './fetchTournaments';

/**
 * Reloads the tournament that the player is looking at: its details, or the result of a round, where they wait for the next
 * one. These screens don't poll, unlike the list.
 */
export function refreshOpenTournament() {
  const route = getNavigation()?.getCurrentRoute();
  const { endGameScreenVisible, tournamentInfo } = store.getState().gameTable;
  if (route?.name === ROUTE_NAMES.TournamentCardDetail) {
    const { id } = route.params as Routes['TournamentCardDetail'];
    void fetchTournamentDetail(id);
  } else if (route?.name === ROUTE_NAMES.TournamentTable && endGameScreenVisible && tournamentInfo.id) {
    void fetchTournamentDetail(tournamentInfo.id);
  }
}
