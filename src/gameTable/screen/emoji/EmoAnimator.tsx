import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AnimatedView, keyframes } from '@/device/AnimatedView';
import { Lottie } from '@/device/Lottie';
import { Image } from '@/src/ui/Image';
import { EmojiType } from '../../engine/EmojiType';
import { usePlayerPosition } from '../players/playerPosition';
import { selfEmojiPlace } from './chatPlaces';
import type { EmojiRecord } from './EmojiRecord';
import { EmojiUtils } from './EmojiUtils';
import { useActiveEmoji } from './useActiveEmoji';
import { useEmojiPlay } from './useEmojiPlay';

const SelfEmoTypes = [EmojiType.SELF_MOJI, EmojiType.STICKER] as const;
/** The duration of shrinking, and of fading out. */
const TRANSITION_MS = 100;
const SHRINKS_AT_MS = 900;

/** Shows the emojis and stickers that a player sends, on that player's own card. */
export function EmoAnimator({ playerId }: { playerId: number }) {
  const { playerQuadrant } = usePlayerPosition(playerId);
  const { active, end } = useActiveEmoji(playerId, SelfEmoTypes);
  if (!active) return null;
  return (
    <View style={selfEmojiPlace(playerQuadrant)}>
      <PlayingEmoji key={active.playId} emoji={active.emoji} onEnd={end} />
    </View>
  );
}

/** Returns the keyframes of an emoji, which appears large, shrinks a little and fades out after `shownMs`. */
export function emojiKeyframes(shownMs: number, totalMs: number) {
  const percentAt = (ms: number) => `${Number(((100 * ms) / totalMs).toFixed(2))}%` as const;
  const large = { opacity: 1, transform: [{ translateY: 0 }, { scale: 1 }] };
  const small = { opacity: 1, transform: [{ translateY: 10 }, { scale: 0.75 }] };
  // A short emoji shrinks earlier: on phones, a keyframe beyond 100% throws an error, which would close the table.
  const shrinksAtMs = Math.max(0, Math.min(SHRINKS_AT_MS, shownMs - TRANSITION_MS));
  return keyframes({
    from: large,
    [percentAt(shrinksAtMs)]: large,
    [percentAt(Math.min(shrinksAtMs + TRANSITION_MS, shownMs))]: small,
    [percentAt(shownMs)]: small,
    to: { opacity: 0, transform: [{ translateY: 20 }, { scale: 0.75 }] },
  });
}

function PlayingEmoji({ emoji, onEnd }: { emoji: EmojiRecord; onEnd: () => void }) {
  const shownMs = EmojiUtils.getEmojiDuration(emoji);
  const totalMs = shownMs + TRANSITION_MS;
  useEmojiPlay(emoji, totalMs, onEnd);
  const [frames] = useState(() => emojiKeyframes(shownMs, totalMs));
  return (
    <AnimatedView
      role="img"
      aria-label={EmojiUtils.labelOf(emoji.id)}
      motion={{ animationDuration: totalMs, animationFillMode: 'both', animationName: frames }}
      style={styles.emoji}
    >
      {emoji.json ? (
        <Lottie source={emoji.json} loop={false} style={StyleSheet.absoluteFill} />
      ) : (
        <Image source={{ uri: emoji.preview.uri ?? '' }} width="100%" height="100%" />
      )}
    </AnimatedView>
  );
}

const styles = StyleSheet.create({ emoji: { height: '100%', width: '100%' } });
