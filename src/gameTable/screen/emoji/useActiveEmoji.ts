import { useEffect, useState } from 'react';
import { ChatController, type EmoChatEvent } from '../../engine/ChatController';
import type { EmojiType } from '../../engine/EmojiType';
import { getPlayerPosition } from '../players/playerPosition';
import type { EmojiRecord } from './EmojiRecord';
import { getEmoji } from './emojiCatalogue';

interface ActiveEmoji {
  emoji: EmojiRecord;
  /** A new number for each emoji sent, to use as a React key: an emoji that is sent twice plays twice. */
  playId: number;
}

/** Only throws need the corners of both players. Other emojis have no target, for which any corner will do. */
const cornerOf = (playerId: number | null | undefined) => getPlayerPosition(playerId ?? 0) ?? 1;

/** Returns the emoji that a player is sending, if it has one of these types. Call `end` when it has played. */
export function useActiveEmoji(playerId: number, types: readonly EmojiType[]) {
  const [active, setActive] = useState<ActiveEmoji>();
  useEffect(() => {
    let lastPlayId = 0;
    const play = async ({ emoji, fromPlayerId, toPlayerId }: EmoChatEvent) => {
      if (!types.includes(emoji.type)) return;
      lastPlayId += 1;
      const playId = lastPlayId;
      setActive(undefined);
      const loaded = await getEmoji(emoji, cornerOf(fromPlayerId), cornerOf(toPlayerId)).catch(() => undefined);
      if (loaded && playId === lastPlayId) setActive({ emoji: loaded, playId });
    };
    const listener = (event: EmoChatEvent) => void play(event);
    ChatController.getInstance().setEmojiEventSubscriber(playerId, listener);
    return () => {
      // Ignore an emoji that is still loading.
      lastPlayId = -1;
      ChatController.getInstance().removeEmojiEventSubscriber(playerId, listener);
    };
  }, [playerId, types]);
  return { active, end: () => setActive(undefined) };
}
