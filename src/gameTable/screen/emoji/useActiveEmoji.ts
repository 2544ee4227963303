import { useEffect, useState } from 'react';
import { ChatController, type EmoChatEvent } from '../../engine/ChatController';
import type { EmojiType } from '../../engine/EmojiType';
import { getPlayerPosition } from '../players/playerPosition';
import type { EmojiRecord } from './EmojiRecord';
import { getEmoji } from './emojiCatalogue';

interface ActiveEmoji {
  emoji: EmojiRecord;
  /** Changes with each event, so that an emoji that is sent twice plays twice. */
  count: number;
}

const cornerOf = (playerId: number | null | undefined) => getPlayerPosition(playerId ?? 0) ?? 1;

/** Returns the emoji that a player is sending. A new one replaces the one that is still playing. */
export function useActiveEmoji(playerId: number, types: readonly EmojiType[]) {
  const [active, setActive] = useState<ActiveEmoji>();
  useEffect(() => {
    let count = 0;
    const play = async ({ emoji, fromPlayerId, toPlayerId }: EmoChatEvent) => {
      if (!types.includes(emoji.type)) return;
      count += 1;
      const own = count;
      setActive(undefined);
      const found = await getEmoji(emoji, cornerOf(fromPlayerId), cornerOf(toPlayerId)).catch(() => undefined);
      if (found && own === count) setActive({ emoji: found, count });
    };
    const listener = (event: EmoChatEvent) => void play(event);
    ChatController.getInstance().setEmojiEventSubscriber(playerId, listener);
    return () => {
      count = -1;
      ChatController.getInstance().removeEmojiEventSubscriber(playerId, listener);
    };
  }, [playerId, types]);
  return { active, end: () => setActive(undefined) };
}
