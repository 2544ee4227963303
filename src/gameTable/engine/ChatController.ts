import { ChatMessageType } from '@/protocol/tableValues';
import type { EmojiType } from './EmojiType';
import { sendChatAction } from './line/clientActions';

export interface EmoChatEvent {
  fromPlayerId: number;
  emoji: { id: string; type: EmojiType };
  /** At whom a throwable flies. */
  toPlayerId?: number | null;
}

type Listener = (event: EmoChatEvent) => void;

/** The emojis of a match: listeners hear of a player's emojis, and the user's own go to the others. */
export class ChatController {
  private static instance: ChatController | undefined;

  private readonly listeners = new Map<number, Listener[]>();

  static getInstance(): ChatController {
    ChatController.instance ??= new ChatController();
    return ChatController.instance;
  }

  /** Plays here first, then goes out, so that the user's own emoji never waits for the network. */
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
