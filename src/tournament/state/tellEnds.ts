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
  const { gameTable, tournament } = store.getState();
  // The result of a round tells it itself, also one that opens just now.
  const atTable = isRoute(ROUTE_NAMES.TournamentTable)
    ? [gameTable.tournamentInfo.id, tournament.tournamentRoundInfo.tourInfo?.tournamentId]
    : [];
  for (const now of tournaments) {
    const known = tournament.tournamentList[now.tournamentId];
    const news = known && !atTable.includes(now.tournamentId) && endNews(known, now);
    if (news) ShowToast(news);
  }
}
