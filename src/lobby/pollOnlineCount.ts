import { MessageType } from '@/protocol/lobbyValues';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';

const POLL_INTERVAL_MS = 5_000;

const sendRequest = () => gameLobbyVariables.lobbyConnection?.sendMessage(MessageType.ONLINE_COUNT_REQUEST, {});

/** Keeps asking the server how many players are online. The responses go to the store. Returns a function to stop. */
export function pollOnlineCount(): () => void {
  sendRequest();
  const timer = setInterval(sendRequest, POLL_INTERVAL_MS);
  return () => clearInterval(timer);
}
