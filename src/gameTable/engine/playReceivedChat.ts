import type { ServerBody } from '@/protocol/tableFrames';
import type { SERVER_MSG_TYPE } from '@/protocol/tableMessages';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { store } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import { ChatController, type EmoChatEvent } from './ChatController';
import { EmojiType } from './EmojiType';
import { gameTableVariables } from './gameTableVariables';

type Chat = ServerBody<SERVER_MSG_TYPE.ChatReceive>;

/** Plays another player's emoji. The content comes from that player's app, so anything invalid is ignored. */
export function playReceivedChat(chat: Chat) {
  if (chat.fromPlayerId === gameTableVariables.HomePlayerId) return;
  const content = parseJson(chat.msg);
  if (content === undefined || content === null || Array.isArray(content)) return;
  if (typeof content === 'object') {
    const event = emojiEvent(content, chat.fromPlayerId);
    if (event) ChatController.getInstance().emitEmoChatEvent(event, false);
    return;
  }
  // Older apps send only the number of a built-in animation.
  uiEventBus.emit(EM_UI_EVENTS.GAME_TABLE.EMOJIS, { ...chat, time: Date.now() });
}

function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** The server reports the sender; content that names a different one is forged. */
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
