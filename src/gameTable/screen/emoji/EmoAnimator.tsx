import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { Lottie } from '@/device/LottieView';
import { Image } from '@/src/ui/Image';
import { EmojiType } from '../../engine/enumerations';
import { usePlayerPosition } from '../players/playerPosition';
import { selfEmojiPlace } from './chatPlaces';
import type { EmojiRecord } from './EmojiRecord';
import { EmojiUtils } from './EmojiUtils';
import { useActiveEmoji } from './useActiveEmoji';
import { useEmojiPlay } from './useEmojiPlay';

const SelfEmoTypes = [EmojiType.SELF_MOJI, EmojiType.STICKER] as const;
const STEP_MS = 100;
const SETTLES_AT_MS = 900;

/** The feelings that a player shows, on the player's own card. */
export function EmoAnimator({ playerId }: { playerId: number }) {
  const { playerQuadrant } = usePlayerPosition(playerId);
  const { active, end } = useActiveEmoji(playerId, SelfEmoTypes);
  if (!active) return null;
  return (
    <Animated.View style={selfEmojiPlace(playerQuadrant)}>
      <SelfEmoji key={active.count} emoji={active.emoji} onEnd={end} />
    </Animated.View>
  );
}

/** Comes large, makes itself a little smaller, and sinks away at the end. */
function SelfEmoji({ emoji, onEnd }: { emoji: EmojiRecord; onEnd: () => void }) {
  const shownMs = EmojiUtils.getEmojiDuration(emoji);
  const wholeMs = shownMs + STEP_MS;
  useEmojiPlay(emoji, wholeMs, onEnd);
  const at = (ms: number) => `${((100 * ms) / wholeMs).toFixed(2)}%` as `${number}%`;
  const large = { opacity: 1, transform: [{ translateY: 0 }, { scale: 1 }] };
  const settled = { opacity: 1, transform: [{ translateY: 10 }, { scale: 0.75 }] };
  const motion = {
    animationDuration: wholeMs,
    animationFillMode: 'both' as const,
    animationName: {
      from: large,
      [at(SETTLES_AT_MS)]: large,
      [at(SETTLES_AT_MS + STEP_MS)]: settled,
      [at(shownMs)]: settled,
      to: { opacity: 0, transform: [{ translateY: 20 }, { scale: 0.75 }] },
    },
  };
  return (
    <Animated.View role="img" aria-label={EmojiUtils.nameOf(emoji.id)} style={[styles.emoji, motion]}>
      {emoji.json ? (
        <Lottie source={emoji.json} loop={false} style={StyleSheet.absoluteFill} />
      ) : (
        <Image source={{ uri: emoji.preview.uri ?? '' }} width="100%" height="100%" />
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({ emoji: { height: '100%', width: '100%' } });
