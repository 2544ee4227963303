import { isRoute } from '@/platform';
import type { CasualTournament } from '@/protocol/lobbyRecords';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { ShowToast } from '@/src/core/ShowToast';
import { store } from '@/src/core/store';
import { endNews } from './endNews';

/**
 * Tells what a new list says that the old one did not. The server's frame names no tournament and no reason, and it is
 * lost while the line is dead.
 */
export function tellEnds(tournaments: CasualTournament[]) {
  // The result of a round tells it itself.
  if (isRoute(ROUTE_NAMES.TournamentTable)) return;
  const before = store.getState().tournament.tournamentList;
  for (const now of tournaments) {
    const known = before[now.tournamentId];
    const news = known && endNews(known, now);
    if (news) ShowToast(news);
  }
}
