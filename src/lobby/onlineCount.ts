import { MessageType } from '@/protocol/lobbyValues';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';

const ASK_EVERY_MS = 5_000;

const ask = () => gameLobbyVariables.lobbyConnection?.sendMessage(MessageType.ONLINE_COUNT_REQUEST, {});

/** Keeps the number of players online fresh, until what it answers with is called. */
export function askForOnlineCount(): () => void {
  ask();
  const timer = setInterval(ask, ASK_EVERY_MS);
  return () => clearInterval(timer);
}
