import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { store } from '@/src/core/store';

/** The time from a bye to the next round, if the server doesn't send it. */
export const DEFAULT_WAIT_MS = 90_000;

/** The next table or bye is announced within this time after the countdown. */
const ANNOUNCEMENT_TIMEOUT_MS = 2_000;

/** Called when a round is due. If nothing is announced, reconnect: the message may have been missed offline. */
export function awaitRound() {
  const before = store.getState().tournament;
  setTimeout(() => {
    const { tournamentRoundInfo, tournamentByeInfo } = store.getState().tournament;
    const isAnnounced =
      tournamentRoundInfo !== before.tournamentRoundInfo || tournamentByeInfo !== before.tournamentByeInfo;
    if (!isAnnounced) gameLobbyVariables.lobbyConnection?.reconnectWS();
  }, ANNOUNCEMENT_TIMEOUT_MS);
}
