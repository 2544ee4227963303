import { StyleSheet, View } from 'react-native';
import { Lottie } from '@/device/Lottie';
import { EmojiType } from '../../engine/EmojiType';
import type { EmojiRecord } from './EmojiRecord';
import { EmojiUtils } from './EmojiUtils';
import { useActiveEmoji } from './useActiveEmoji';
import { useEmojiPlay } from './useEmojiPlay';

const OpponentEmoTypes = [EmojiType.THROWABLE] as const;

/** Shows what a player throws. The animation itself contains the whole flight from corner to corner. */
export function ThrowableAnimator({ playerId }: { playerId: number }) {
  const { active, end } = useActiveEmoji(playerId, OpponentEmoTypes);
  return active ? <Throwable key={active.count} emoji={active.emoji} onEnd={end} /> : null;
}

function Throwable({ emoji, onEnd }: { emoji: EmojiRecord; onEnd: () => void }) {
  useEmojiPlay(emoji, EmojiUtils.getEmojiDuration(emoji), onEnd);
  if (!emoji.json) return null;
  return (
    <View role="img" aria-label={EmojiUtils.nameOf(emoji.id)} testID={emoji.id} style={StyleSheet.absoluteFill}>
      <Lottie source={emoji.json} loop={false} style={StyleSheet.absoluteFill} />
    </View>
  );
}
