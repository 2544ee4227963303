import { awakeTimeout } from '@/device/awakeTime';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { lobbySetting } from '@/src/core/gameSetting';
import type { PongCallback } from '@/src/network/LobbyConnection';

/** A connection that doesn't answer within this time counts as lost. */
const TIMEOUT_MS = 5_000;

export interface ConnectionCheck {
  isGood: boolean;
  isConnected: boolean;
  /** In ms. */
  pingPongRtt: number;
  /** When the connection was lost. */
  uniqueId?: number;
}

/** Reports once whether the lobby connection is fast enough for a match. Returns a function that stops the check. */
export function checkConnection(onResult: (check: ConnectionCheck) => void): () => void {
  let isOpen = true;
  const stop = () => {
    isOpen = false;
    stopTimer();
  };
  const settle: PongCallback = (isConnected, pingPongRtt, uniqueId) => {
    if (!isOpen) return;
    stop();
    const isGood = isConnected && pingPongRtt <= lobbySetting('joinApiPingThreshold');
    onResult({ isGood, isConnected, pingPongRtt, uniqueId });
  };
  const stopTimer = awakeTimeout(() => settle(false, 0), TIMEOUT_MS);
  gameLobbyVariables.lobbyConnection?.checkIfAlive(settle);
  return stop;
}
