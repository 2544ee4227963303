import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { store } from '@/src/core/store';

/** From a bye to the next round, where the server does not say it. */
export const USUAL_WAIT_MS = 90_000;

/** The table, or the news of a bye, comes just as the countdown ends. */
const NEWS_WITHIN_MS = 2_000;

/** A round is due. What tells of it may have come while the line was away. */
export function awaitRound() {
  const before = store.getState().tournament;
  setTimeout(() => {
    const { tournamentRoundInfo, tournamentByeInfo } = store.getState().tournament;
    const isNews = tournamentRoundInfo !== before.tournamentRoundInfo || tournamentByeInfo !== before.tournamentByeInfo;
    if (!isNews) gameLobbyVariables.lobbyConnection?.reconnectWS();
  }, NEWS_WITHIN_MS);
}
