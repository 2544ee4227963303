import { awakeTimeout } from '@/device/awakeTime';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { lobbySetting } from '@/src/core/gameSetting';
import type { PongCallback } from '@/src/network/LobbyConnection';

/** A connection that doesn't answer within this time counts as lost. */
const TIMEOUT_MS = 5_000;

export interface ConnectionCheck {
  isGood: boolean;
  isConnected: boolean;
  /** The usual round trip of recent pings, in ms. */
  pingPongRtt: number;
  /** When the connection was lost, in epoch ms. */
  closeTime?: number;
}

/**
 * Pings the lobby server, and reports whether the connection is good enough for a match. Returns a function to stop.
 */
export function checkConnection(onResult: (check: ConnectionCheck) => void): () => void {
  let isPending = true;
  const stop = () => {
    isPending = false;
    stopTimer();
  };
  const settle: PongCallback = (isConnected, pingPongRtt, closeTime) => {
    if (!isPending) return;
    stop();
    const isGood = isConnected && pingPongRtt <= lobbySetting('joinApiPingThreshold');
    onResult({ isGood, isConnected, pingPongRtt, closeTime });
  };
  const stopTimer = awakeTimeout(() => settle(false, 0), TIMEOUT_MS);
  gameLobbyVariables.lobbyConnection?.checkIfAlive(settle);
  return stop;
}
