import type { LobbyBodyInit } from '@/protocol/lobbyFrames';
import type { MessageType } from '@/protocol/lobbyValues';
import type { CLOSE_TYPE } from '@/protocol/tableValues';

/** Receives the usual round trip in ms if the connection is alive, otherwise when it was lost (epoch ms). */
export type PongCallback = (isConnected: boolean, pingPongRtt: number, closeTime?: number) => void;

/** The connection to the lobby server, as the rest of the game uses it. Reconnects automatically until it has ended. */
export interface LobbyConnection {
  /** Whether it is closed permanently. If the server did that, `reconnectWS` and `checkIfAlive` connect again. */
  readonly isEnded: boolean;
  /** Returns whether the message was sent. It isn't while offline, or if the body doesn't fit the message type. */
  sendMessage<Type extends MessageType>(type: Type, body: LobbyBodyInit<Type>): boolean;
  /** Sends a ping, while offline as soon as it connects. A new callback replaces one that has not been called yet. */
  checkIfAlive(callback: PongCallback): void;
  /** Returns the usual round trip of recent pings in ms, or undefined before the first one. */
  getP99(): number | undefined;
  /** Drops the socket and reconnects immediately. */
  reconnectWS(): void;
  /** Closes the socket, which then reconnects. The code says why it was closed. */
  close(code?: CLOSE_TYPE): void;
  /** Closes the connection permanently. */
  disposeWS(): void;
}
