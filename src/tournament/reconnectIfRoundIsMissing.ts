import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { store } from '@/src/core/store';

/** The time from a bye to the next round, if the server doesn't send it. */
export const DEFAULT_BYE_MS = 90_000;

/** The server sends the round's table, or a bye, within this time after the countdown. */
const ANNOUNCEMENT_TIMEOUT_MS = 2_000;

/** Called when the countdown to a round ends. If the server's message was lost, it is sent again after a reconnect. */
export function reconnectIfRoundIsMissing() {
  const before = store.getState().tournament;
  setTimeout(() => {
    const { tournamentRoundInfo, tournamentByeInfo } = store.getState().tournament;
    const isAnnounced =
      tournamentRoundInfo !== before.tournamentRoundInfo || tournamentByeInfo !== before.tournamentByeInfo;
    if (!isAnnounced) gameLobbyVariables.lobbyConnection?.reconnectWS();
  }, ANNOUNCEMENT_TIMEOUT_MS);
}
