import type { ServerBody } from '@/protocol/tableFrames';
import type { SERVER_MSG_TYPE } from '@/protocol/tableMessages';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { store } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import { ChatController, type EmoChatEvent } from './ChatController';
import { EmojiType } from './EmojiType';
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
  if (fromPlayerId !== senderId || typeof emoji?.id !== 'string') return undefined;
  const { id, type } = emoji;
  const event = { fromPlayerId: senderId, emoji: { id, type }, toPlayerId };
  if (type === EmojiType.THROWABLE) return isOpponentOf(senderId, toPlayerId) ? event : undefined;
  const isShown = type === EmojiType.SELF_MOJI || type === EmojiType.STICKER;
  return isShown && toPlayerId == null ? event : undefined;
}

const isOpponentOf = (playerId: number, id: unknown) =>
  typeof id === 'number' && id !== playerId && Object.hasOwn(store.getState().gameTable.players, id);
