/*
 * Plays a player's throws one at a time: `useActiveEmoji` supplies the loaded flight, and
 * `Throwable` draws it and passes `useEmojiPlay` its duration and the callback that clears it.
 */
import { StyleSheet, View } from 'react-native';
import { Lottie } from '@/device/Lottie';
import { EmojiType } from '../../engine/EmojiType';
import type { EmojiRecord } from './EmojiRecord';
import { EmojiUtils } from './EmojiUtils';
import { useActiveEmoji } from './useActiveEmoji';
import { useEmojiPlay } from './useEmojiPlay';

/**
 * Declared outside the component to keep its identity: `useActiveEmoji` has it as an effect
 * dependency, so a new array on each render would resubscribe and drop an emoji that is still
 * loading.
 */
const OpponentEmoTypes = [EmojiType.THROWABLE] as const;

/** Shows the throwables, such as eggs, that this player throws at others. The animation contains the whole flight. */
export function ThrowableAnimator({ playerId }: { playerId: number }) {
  const { active, end } = useActiveEmoji(playerId, OpponentEmoTypes);
  return active ? <Throwable key={active.playId} emoji={active.emoji} onEnd={end} /> : null;
}

function Throwable({ emoji, onEnd }: { emoji: EmojiRecord; onEnd: () => void }) {
  useEmojiPlay(emoji, EmojiUtils.getEmojiDuration(emoji), onEnd);
  // Must stay below the hook, which React needs to be called on every render.
  if (!emoji.json) return null;
  return (
    <View role="img" aria-label={EmojiUtils.labelOf(emoji.id)} testID={emoji.id} style={StyleSheet.absoluteFill}>
      <Lottie source={emoji.json} loop={false} style={StyleSheet.absoluteFill} />
    </View>
  );
}
