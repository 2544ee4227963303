import type { LobbyBodyInit } from '@/protocol/lobbyFrames';
import type { MessageType } from '@/protocol/lobbyValues';
import type { CLOSE_TYPE } from '@/protocol/tableValues';

/** Receives whether the connection is alive, with its round trip in ms or the time at which it was lost. */
export type PongCallback = (isConnected: boolean, pingPongRtt: number, closeTime?: number) => void;

/** The connection to the lobby server, as the rest of the game uses it. */
export interface LobbyConnection {
  /** Whether it is closed permanently. If the server did that, `reconnectWS` and `checkIfAlive` still reconnect. */
  readonly isEnded: boolean;
  /** Returns whether the frame was sent. A frame whose body does not fit its type is not sent. */
  sendMessage<Type extends MessageType>(type: Type, body: LobbyBodyInit<Type>): boolean;
  /** Waits for a connection if there is none. A new callback replaces one that has not been called yet. */
  checkIfAlive(callback: PongCallback): void;
  /** Returns a slow recent round trip in ms, or undefined before the first one. */
  getP99(): number | undefined;
  /** Drops the socket and reconnects immediately. */
  reconnectWS(): void;
  close(code?: CLOSE_TYPE): void;
  disposeWS(): void;
}
