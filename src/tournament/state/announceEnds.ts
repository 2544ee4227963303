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

/** Called when the result of a match has shown the player's prize. */
export const markEndAnnounced = (tournamentId: number) => void announcedEnds.add(tournamentId);

/**
 * Announces the prizes, refunds and cancellations that are new in this list, which is not in the store yet. The server
 * also sends a message when a tournament ends, but that names neither the tournament nor the reason, and can get lost.
 */
export function announceEnds(tournaments: CasualTournament[]) {
  const { gameTable, tournament } = store.getState();
  const isAtTable = isRoute(ROUTE_NAMES.TournamentTable);
  const { id: idAtTable } = gameTable.tournamentInfo;
  // While a table is opening, it is not known which tournament it belongs to. Its result may show the same prize.
  if (isAtTable && !idAtTable) return;
  for (const now of tournaments) {
    const before = tournament.tournamentList[now.tournamentId];
    const isCancelled = now.desc?.state === TournamentState.CANCELLED;
    // The match's result will show a prize, but not the refund for a cancelled tournament. Once the result is open,
    // `announcedEnds` contains the prize that it shows.
    const willBeShown = isAtTable && now.tournamentId === idAtTable && !isCancelled && !gameTable.endGameScreenVisible;
    const hasEnded = now.userInfo?.isTournamentWinner || isCancelled;
    const isAnnounced = hasEnded && announcedEnds.has(now.tournamentId);
    const message = before && !willBeShown && !isAnnounced && endMessage(before, now);
    if (!message) continue;
    if (hasEnded) markEndAnnounced(now.tournamentId);
    ShowToast(message);
  }
}
