import type { ClientBodyInit } from '@/protocol/tableFrames';
import type { CLIENT_MSG_TYPE } from '@/protocol/tableMessages';
import type { CLOSE_TYPE } from '@/protocol/tableValues';

/** A match's line to its server, as the rest of the table uses it. */
export interface TableLine {
  readonly wsUrl: string;
  readonly isDisposed: boolean;
  /** Whether the frame went out. Throws when the body does not fit its type. */
  sendMessage<Type extends CLIENT_MSG_TYPE>(body: ClientBodyInit<Type>, type: Type): boolean;
  close(code?: CLOSE_TYPE): void;
  disposeWS(): void;
}
