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
const STEP_MS = 100;
const SETTLES_AT_MS = 900;

/** Shows the emojis and stickers that a player sends, on that player's own card. */
export function EmoAnimator({ playerId }: { playerId: number }) {
  const { playerQuadrant } = usePlayerPosition(playerId);
  const { active, end } = useActiveEmoji(playerId, SelfEmoTypes);
  if (!active) return null;
  return (
    <View style={selfEmojiPlace(playerQuadrant)}>
      <SelfEmoji key={active.count} emoji={active.emoji} onEnd={end} />
    </View>
  );
}

/** Returns the keyframes of an emoji, which appears large, shrinks a little and sinks away at the end. */
export function emojiKeyframes(shownMs: number, wholeMs: number) {
  const at = (ms: number) => `${Number(((100 * ms) / wholeMs).toFixed(2))}%` as const;
  const large = { opacity: 1, transform: [{ translateY: 0 }, { scale: 1 }] };
  const settled = { opacity: 1, transform: [{ translateY: 10 }, { scale: 0.75 }] };
  // A short emoji shrinks earlier: on a phone, a keyframe beyond 100% throws and would end the match.
  const settlesAtMs = Math.max(0, Math.min(SETTLES_AT_MS, shownMs - STEP_MS));
  return keyframes({
    from: large,
    [at(settlesAtMs)]: large,
    [at(Math.min(settlesAtMs + STEP_MS, shownMs))]: settled,
    [at(shownMs)]: settled,
    to: { opacity: 0, transform: [{ translateY: 20 }, { scale: 0.75 }] },
  });
}

function SelfEmoji({ emoji, onEnd }: { emoji: EmojiRecord; onEnd: () => void }) {
  const shownMs = EmojiUtils.getEmojiDuration(emoji);
  const wholeMs = shownMs + STEP_MS;
  useEmojiPlay(emoji, wholeMs, onEnd);
  const [frames] = useState(() => emojiKeyframes(shownMs, wholeMs));
  return (
    <AnimatedView
      role="img"
      aria-label={EmojiUtils.nameOf(emoji.id)}
      motion={{ animationDuration: wholeMs, animationFillMode: 'both', animationName: frames }}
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
