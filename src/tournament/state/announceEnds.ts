import { atLogout, isRoute } from '@/platform';
import type { CasualTournament } from '@/protocol/lobbyRecords';
import { TournamentState } from '@/protocol/lobbyValues';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { ShowToast } from '@/src/core/ShowToast';
import { store } from '@/src/core/store';
import { endMessage } from './endMessage';

/**
 * Tournaments whose prize or cancellation the player has already seen. The stored record may lack it: a late response
 * can overwrite it, or the tournament can leave the list before its end was recorded.
 */
const announcedEnds = new Set<number>();
atLogout(() => announcedEnds.clear());

export const markAnnounced = (tournamentId: number) => void announcedEnds.add(tournamentId);

/**
 * Announces the prizes, refunds and cancellations that are new in this list. The server also sends a message, but that
 * names neither the tournament nor the reason, and it is lost while the connection is down.
 */
export function announceEnds(tournaments: CasualTournament[]) {
  const { gameTable, tournament } = store.getState();
  const isAtTable = isRoute(ROUTE_NAMES.TournamentTable);
  const { id } = gameTable.tournamentInfo;
  // The result screen of a round shows the prize itself. While its table is opening, the tournament is not known yet.
  if (isAtTable && !id) return;
  for (const now of tournaments) {
    const before = tournament.tournamentList[now.tournamentId];
    const isCancelled = now.desc?.state === TournamentState.CANCELLED;
    // The result screen of a round shows a prize, but not that there will be no more rounds.
    const isShownAtTable = isAtTable && now.tournamentId === id && !isCancelled;
    const isEnd = now.userInfo?.isTournamentWinner || isCancelled;
    const isAnnounced = isEnd && announcedEnds.has(now.tournamentId);
    const message = before && !isShownAtTable && !isAnnounced && endMessage(before, now);
    if (!message) continue;
    if (isEnd) markAnnounced(now.tournamentId);
    ShowToast(message);
  }
}
