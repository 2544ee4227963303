import type { LobbyBodyInit } from '@/protocol/lobbyFrames';
import type { MessageType } from '@/protocol/lobbyValues';
import type { CLOSE_TYPE } from '@/protocol/tableValues';

/** Answers whether the line is alive: with its round trip in ms, or with the time at which it broke. */
export type PongCallback = (isConnected: boolean, pingPongRtt: number, closeTime?: number) => void;

/** The lobby's line to the server, as the rest of the game uses it. */
export interface LobbyConnection {
  /** The server, or nobody, has ended it for good; only `reconnectWS` and `checkIfAlive` connect anew. */
  readonly isEnded: boolean;
  /** Whether the frame went out; one whose body does not fit its type does not. */
  sendMessage<Type extends MessageType>(type: Type, body: LobbyBodyInit<Type>): boolean;
  /** Waits for a line when there is none. A newer question takes the place of one that is not answered yet. */
  checkIfAlive(callback: PongCallback): void;
  /** A slow round trip of late, in ms; nothing before the first. */
  getP99(): number | undefined;
  /** Drops the socket and connects at once. */
  reconnectWS(): void;
  close(code?: CLOSE_TYPE): void;
  disposeWS(): void;
}
