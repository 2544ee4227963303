import type { ServerBody } from '@/protocol/tableFrames';
import type { SERVER_MSG_TYPE } from '@/protocol/tableMessages';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { uiEventBus } from '@/src/core/uiEventBus';
import { ChatController, type EmoChatEvent, EmojiType } from './ChatController';
import { gameTableVariables } from './gameTableVariables';

type Chat = ServerBody<SERVER_MSG_TYPE.ChatReceive>;

/** Plays another player's emoji. What makes no sense is dropped: the text was written by the other player's app. */
export function playReceivedChat(chat: Chat) {
  if (chat.fromPlayerId === gameTableVariables.HomePlayerId) return;
  const content = parsed(chat.msg);
  if (content === undefined || content === null || Array.isArray(content)) return;
  if (typeof content === 'object') {
    const event = emojiEvent(content, chat.fromPlayerId);
    if (event) ChatController.getInstance().emitEmoChatEvent(event, false);
    return;
  }
  // Older apps send only the number of a built-in animation.
  uiEventBus.emit(EM_UI_EVENTS.GAME_TABLE.EMOJIS, { ...chat, time: Date.now() });
}

function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** The server says who sent it; a text that claims another sender is a forgery. */
function emojiEvent(content: object, senderId: number): EmoChatEvent | undefined {
  const { fromPlayerId, emoji, toPlayerId } = content as Partial<EmoChatEvent>;
  const isWhole =
    fromPlayerId === senderId &&
    typeof emoji === 'object' &&
    typeof emoji?.id === 'string' &&
    typeof emoji.type === 'number' &&
    emoji.type in EmojiType &&
    (typeof toPlayerId === 'number' || toPlayerId == null);
  return isWhole ? { fromPlayerId: senderId, emoji, toPlayerId } : undefined;
}
