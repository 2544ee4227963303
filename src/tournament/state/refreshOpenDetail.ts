import { getNavigation, type Routes } from '@/platform';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { store } from '@/src/core/store';
import { fetchTournamentDetail } from './fetchTournaments';

/** Reloads the open tournament, as neither its details nor a result that awaits the next round are polled. */
export function refreshOpenDetail() {
  const route = getNavigation()?.getCurrentRoute();
  const { endGameScreenVisible, tournamentInfo } = store.getState().gameTable;
  if (route?.name === ROUTE_NAMES.TournamentCardDetail) {
    const { id } = route.params as Routes['TournamentCardDetail'];
    void fetchTournamentDetail(id);
  } else if (route?.name === ROUTE_NAMES.TournamentTable && endGameScreenVisible && tournamentInfo.id) {
    void fetchTournamentDetail(tournamentInfo.id);
  }
}
