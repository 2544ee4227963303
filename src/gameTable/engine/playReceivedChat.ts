import type { ServerBody } from '@/protocol/tableFrames';
import type { SERVER_MSG_TYPE } from '@/protocol/tableMessages';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { store } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import { ChatController, type EmoChatEvent } from './ChatController';
import { EmojiType } from './EmojiType';
import { gameTableVariables } from './gameTableVariables';

type Chat = ServerBody<SERVER_MSG_TYPE.ChatReceive>;

/**
 * Plays an emoji that another player has sent. Its content comes from that player's app, so anything invalid is
 * ignored.
 */
export function playReceivedChat(chat: Chat) {
  if (chat.fromPlayerId === gameTableVariables.HomePlayerId) return;
  const content = parseJson(chat.msg);
  if (content === undefined || content === null || Array.isArray(content)) return;
  if (typeof content === 'object') {
    const event = validEmojiEvent(content, chat.fromPlayerId);
    const shouldSend = false;
    if (event) ChatController.getInstance().emitEmoChatEvent(event, shouldSend);
    return;
  }
  // Older apps send only the number of a built-in animation. The view that plays it ignores unknown numbers.
  uiEventBus.emit(EM_UI_EVENTS.GAME_TABLE.EMOJIS, { ...chat, time: Date.now() });
}

function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** Returns undefined for invalid content. Content that names another sender than the server does is forged. */
function validEmojiEvent(content: object, senderId: number): EmoChatEvent | undefined {
  const { fromPlayerId, emoji, toPlayerId } = content as Partial<EmoChatEvent>;
  if (fromPlayerId !== senderId || typeof emoji?.id !== 'string') return undefined;
  const { id, type } = emoji;
  const event = { fromPlayerId: senderId, emoji: { id, type }, toPlayerId };
  if (type === EmojiType.THROWABLE) return isOpponentOf(senderId, toPlayerId) ? event : undefined;
  const isShownBySender = type === EmojiType.SELF_MOJI || type === EmojiType.STICKER;
  return isShownBySender && toPlayerId == null ? event : undefined;
}

const isOpponentOf = (playerId: number, id: unknown) =>
  typeof id === 'number' && id !== playerId && Object.hasOwn(store.getState().gameTable.players, id);
