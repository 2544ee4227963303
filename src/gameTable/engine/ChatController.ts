import { ChatMessageType } from '@/protocol/tableValues';
import { sendChatAction } from './connection/clientActions';
import type { EmojiType } from './EmojiType';

export interface EmoChatEvent {
  fromPlayerId: number;
  emoji: { id: string; type: EmojiType };
  /** The player at whom the emoji is thrown, if its type is THROWABLE. */
  toPlayerId?: number | null;
}

type Listener = (event: EmoChatEvent) => void;

/** Passes the emojis of a match to the views that play them, and sends the user's own to the other players. */
export class ChatController {
  private static instance: ChatController | undefined;

  /** By the id of the player who sends the emojis. */
  private readonly listeners = new Map<number, Listener[]>();

  static getInstance(): ChatController {
    ChatController.instance ??= new ChatController();
    return ChatController.instance;
  }

  /** Plays an emoji. If the user has picked it, `shouldSend` also sends it to the other players. */
  emitEmoChatEvent(event: EmoChatEvent, shouldSend: boolean) {
    for (const listener of this.listeners.get(event.fromPlayerId) ?? []) listener(event);
    if (shouldSend)
      sendChatAction({
        type: ChatMessageType.EMOJI,
        // Null, because JSON would leave out undefined, and the message always contains this field.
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
