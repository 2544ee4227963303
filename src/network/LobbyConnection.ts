import type { LobbyBodyInit } from '@/protocol/lobbyFrames';
import type { MessageType } from '@/protocol/lobbyValues';
import type { CLOSE_TYPE } from '@/protocol/tableValues';

/**
 * Receives whether the connection is alive. If it is, `pingPongRtt` is the usual round trip of a ping in ms; otherwise
 * `closeTime` says when the connection was lost (epoch ms).
 */
export type PongCallback = (isConnected: boolean, pingPongRtt: number, closeTime?: number) => void;

/**
 * The app's connection to the lobby server, as the rest of the game uses it (`gameLobbyVariables.lobbyConnection`). It
 * reconnects automatically after every loss, unless it has ended.
 */
export interface LobbyConnection {
  /**
   * Whether it has stopped reconnecting, because the server has ended the session or `disposeWS` was called. If it was
   * the server, `reconnectWS` and `checkIfAlive` connect again.
   */
  readonly isEnded: boolean;
  /** Returns whether the message was sent. It isn't while offline, or if the body doesn't fit the message type. */
  sendMessage<Type extends MessageType>(type: Type, body: LobbyBodyInit<Type>): boolean;
  /**
   * Sends a ping, and calls the callback once: when the server responds, or when the connection or an attempt to
   * connect fails. While offline, the ping is sent on connecting. A new callback replaces one that has not been called
   * yet.
   */
  checkIfAlive(callback: PongCallback): void;
  /** Returns the usual round trip of recent pings in ms, or undefined before the first one. (See `PingPongMetrics`.) */
  getP99(): number | undefined;
  /** Drops the socket and reconnects immediately. */
  reconnectWS(): void;
  /** Closes the socket, which then reconnects. The code says why it was closed. */
  close(code?: CLOSE_TYPE): void;
  /** Closes the connection permanently, at a logout or before a new one is created. */
  disposeWS(): void;
}
