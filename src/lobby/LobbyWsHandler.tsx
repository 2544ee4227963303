import { useEffect } from 'react';
import { connectLobby } from './connectLobby';

/** Opens a line to the lobby for each new session. Draws nothing. The logout closes it. */
export function LobbyWsHandler({ sessionId }: { sessionId?: string }) {
  useEffect(() => {
    if (sessionId) connectLobby(sessionId);
  }, [sessionId]);
  return null;
}
