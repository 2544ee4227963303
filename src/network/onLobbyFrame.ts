import { decodeLobbyFrame, type LobbyBody, type LobbyFrame } from '@/protocol/lobbyFrames';
import type { MessageType } from '@/protocol/lobbyValues';
import { Logger } from '@/src/core/Logger';

type Handler<Type extends MessageType> = (message: LobbyBody<Type>, uniqueId: string) => void;

const handlers = new Map<MessageType, Handler<never>[]>();

/** Registers a handler for a type of message. Handlers run synchronously, so messages are handled in order. */
export function onLobbyFrame<Type extends MessageType>(type: Type, handle: Handler<Type>) {
  handlers.set(type, [...(handlers.get(type) ?? []), handle]);
}

export function handleLobbyFrame({ type, message, uniqueMessageId }: LobbyFrame) {
  for (const handle of handlers.get(type) ?? []) handle(message as never, uniqueMessageId);
}

/** Returns undefined if the bytes are not a valid message. */
export function readLobbyFrame(bytes: Uint8Array): LobbyFrame | undefined {
  try {
    return decodeLobbyFrame(bytes);
  } catch (failure) {
    Logger.write('unable to decode message, Error :: ', failure);
    return undefined;
  }
}
