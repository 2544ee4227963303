import type { ClientBodyInit } from '@/protocol/tableFrames';
import type { CLIENT_MSG_TYPE } from '@/protocol/tableMessages';
import type { CLOSE_TYPE } from '@/protocol/tableValues';

/** The connection of a match to its server, as the rest of the table uses it. */
export interface TableConnection {
  readonly wsUrl: string;
  readonly isDisposed: boolean;
  /** Returns whether the frame was sent. Throws if the body does not fit its type. */
  sendMessage<Type extends CLIENT_MSG_TYPE>(body: ClientBodyInit<Type>, type: Type): boolean;
  /** Closes the socket. A new one is opened, except after the match or with the code NO_RECONN. */
  close(code?: CLOSE_TYPE): void;
  /** Closes the connection permanently. */
  disposeWS(): void;
}
