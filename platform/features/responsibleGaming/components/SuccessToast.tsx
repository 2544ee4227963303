import { use, useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  Easing,
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { useAnnounced } from '@/device/screenReader';
import { animations } from '@/platform/assets/animations';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { AutoPlayLottie } from '@/platform/ui/AutoPlayLottie';

/** The toast fades in, stays and fades out, each for this long. */
const FADE_MS = 1_000;
/** How long the toast is visible in total. */
export const SUCCESS_TOAST_MS = 3 * FADE_MS;

/** Confirms at the top of the screen that the player's new limits were stored. */
export function SuccessToast({ message }: { message: string }) {
  const statusBarHeight = use(SafeAreaInsetsContext)?.top ?? 0;
  const opacity = useSharedValue(0);
  useAnnounced(message);
  useEffect(() => {
    // A fade moves nothing, so it also runs if the user prefers reduced motion.
    const fade = { duration: FADE_MS, reduceMotion: ReduceMotion.Never };
    // Keeps the half-transparent phase short, in which the text would mix with the header behind it.
    const enter = withTiming(1, { ...fade, easing: Easing.out(Easing.exp) });
    const leave = withTiming(0, { ...fade, easing: Easing.in(Easing.exp) });
    opacity.set(withSequence(ReduceMotion.Never, enter, withDelay(FADE_MS, leave, ReduceMotion.Never)));
  }, [opacity]);
  const style = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  return (
    <Animated.View role="status" style={[styles.toast, { top: statusBarHeight + normalize(8) }, style]}>
      <AutoPlayLottie autoPlay loop={false} source={animations.success} style={styles.badge} />
      <TXText type={fontType.BC_14} weight={FONTS.medium} color={THEME.onWhite.text} style={styles.message}>
        {message}
      </TXText>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  toast: {
    alignItems: 'center',
    backgroundColor: THEME.onWhite.card,
    borderRadius: normalize(14),
    flexDirection: 'row',
    gap: normalize(12),
    left: normalize(16),
    padding: normalize(12),
    pointerEvents: 'none',
    position: 'absolute',
    right: normalize(16),
  },
  badge: { height: normalize(36), width: normalize(36) },
  message: { flex: 1 },
});
