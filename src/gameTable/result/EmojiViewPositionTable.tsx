import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { normalize } from '@/platform';
import { emojiLottie } from '@/src/animations/lottieUrl';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { uiEventBus } from '@/src/core/uiEventBus';
import { LottieView } from '@/src/ui/LottieView';

/** On the result page, plays the emojis that an opponent's older version of the app can still send. */
export function EmojiViewPositionTable({ playerId }: { playerId: number }) {
  const [emojiId, setEmojiId] = useState<number>();
  useEffect(
    () =>
      uiEventBus.on(EM_UI_EVENTS.GAME_TABLE.EMOJIS, ({ fromPlayerId, msg }) => {
        // `msg` is the number of a built-in animation.
        if (fromPlayerId === playerId) setEmojiId(Number(msg));
      }),
    [playerId],
  );
  const emoji = emojiId === undefined ? undefined : emojiLottie[emojiId];
  if (!emoji) return null;
  return (
    <LottieView
      key={emojiId}
      source={emoji}
      loop={false}
      style={styles.emoji}
      onAnimationFinish={() => setEmojiId(undefined)}
    />
  );
}

const styles = StyleSheet.create({
  emoji: { height: normalize(44), left: normalize(-4), position: 'absolute', top: normalize(-4), width: normalize(44) },
});
