import { ChatMessageType } from '@/protocol/tableValues';
import { sendChatAction } from './connection/clientActions';
import type { EmojiType } from './EmojiType';

export interface EmoChatEvent {
  fromPlayerId: number;
  emoji: { id: string; type: EmojiType };
  /** The target of a throwable. */
  toPlayerId?: number | null;
}

type Listener = (event: EmoChatEvent) => void;

/** The emojis of a match: notifies listeners of each player's emojis and sends the player's own to the others. */
export class ChatController {
  private static instance: ChatController | undefined;

  private readonly listeners = new Map<number, Listener[]>();

  static getInstance(): ChatController {
    ChatController.instance ??= new ChatController();
    return ChatController.instance;
  }

  /** Plays the emoji before sending it, so that the player's own never waits for the network. */
  emitEmoChatEvent(event: EmoChatEvent, isSent: boolean) {
    for (const listener of this.listeners.get(event.fromPlayerId) ?? []) listener(event);
    if (isSent)
      sendChatAction({
        type: ChatMessageType.EMOJI,
        msg: JSON.stringify({ ...event, toPlayerId: event.toPlayerId ?? null }),
      });
  }

  setEmojiEventSubscriber(playerId: number, listener: Listener) {
    this.listeners.set(playerId, [...(this.listeners.get(playerId) ?? []), listener]);
  }

  removeEmojiEventSubscriber(playerId: number, listener: Listener) {
    const rest = (this.listeners.get(playerId) ?? []).filter((other) => other !== listener);
    this.listeners.set(playerId, rest);
  }
}
