import { getNavigation, type Routes } from '@/platform';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { fetchTournamentDetail } from './fetchTournaments';

/** A tournament's own screen asks for nothing by itself. */
export function refreshOpenDetail() {
  const route = getNavigation()?.getCurrentRoute();
  if (route?.name !== ROUTE_NAMES.TournamentCardDetail) return;
  const { id } = route.params as Routes['TournamentCardDetail'];
  void fetchTournamentDetail(id);
}
