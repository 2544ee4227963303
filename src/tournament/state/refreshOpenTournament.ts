import { getNavigation, type Routes } from '@/platform';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { store } from '@/src/core/store';
import { fetchTournamentDetail } from './fetchTournaments';

/** Reloads the tournament whose details or round result are on screen: unlike the list, these screens don't poll. */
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
