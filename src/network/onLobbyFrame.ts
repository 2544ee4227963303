import { decodeLobbyFrame, type LobbyBody, type LobbyFrame } from '@/protocol/lobbyFrames';
import type { MessageType } from '@/protocol/lobbyValues';
import { Logger } from '@/src/core/Logger';

/** `uniqueId` is the id of the message. */
type Handler<Type extends MessageType> = (message: LobbyBody<Type>, uniqueId: string) => void;

const handlers = new Map<MessageType, Handler<never>[]>();

/**
 * Registers a handler for one type of message from the lobby socket. Features do so when they are loaded. Handlers run
 * synchronously, so messages are handled in order.
 */
export function onLobbyFrame<Type extends MessageType>(type: Type, handle: Handler<Type>) {
  handlers.set(type, [...(handlers.get(type) ?? []), handle]);
}

/** Passes a message to all handlers for its type. */
export function handleLobbyFrame({ type, message, uniqueMessageId }: LobbyFrame) {
  for (const handle of handlers.get(type) ?? []) handle(message as never, uniqueMessageId);
}

/** Decodes a message. Returns undefined if the bytes are not a valid one. */
export function readLobbyFrame(bytes: Uint8Array): LobbyFrame | undefined {
  try {
    return decodeLobbyFrame(bytes);
  } catch (failure) {
    Logger.write('unable to decode message, Error :: ', failure);
    return undefined;
  }
}
