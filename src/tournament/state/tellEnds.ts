import { isRoute } from '@/platform';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { ShowToast } from '@/src/core/ShowToast';
import { store } from '@/src/core/store';
import { endNews } from './endNews';
import { fetchTournaments } from './fetchTournaments';

let isAsking = false;

/** The server does not say which tournament has ended for the player, nor why: the list does. */
export async function tellEnds() {
  const before = store.getState().tournament.tournamentList;
  const asked = fetchTournaments();
  // Whoever waits already hears the newest answer.
  if (isAsking) return;
  isAsking = true;
  await asked;
  isAsking = false;
  // The result of a round tells it itself.
  if (isRoute(ROUTE_NAMES.TournamentTable)) return;
  for (const now of Object.values(store.getState().tournament.tournamentList)) {
    const known = before[now.tournamentId];
    const news = known && endNews(known, now);
    if (news) ShowToast(news);
  }
}
