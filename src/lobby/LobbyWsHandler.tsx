import { useEffect } from 'react';
import { connectLobby } from './connectLobby';

/** Connects to the lobby for each new session; a logout disconnects. Renders nothing. */
export function LobbyWsHandler({ sessionId }: { sessionId?: string }) {
  useEffect(() => {
    if (sessionId) connectLobby(sessionId);
  }, [sessionId]);
  return null;
}
