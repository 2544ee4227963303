import { LinearGradient } from 'expo-linear-gradient';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import { normalize } from '@/platform';
import { lottieUrl } from '@/src/animations/lottieUrl';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from '@/src/ui/Image';
import { LottieView } from '@/src/ui/LottieView';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';

const DELAY_MS = 250;
const STEP_MS = 500;
/** Looks the same as 0, but iOS still sends touches to the view. */
const NEARLY_INVISIBLE = 0.02;

/** The banner of the dialog that introduces contests. Its title slides in, then the button for a video appears. */
export function ContestThumbnail({ onPress }: { onPress: () => void }) {
  const title = useSharedValue(0);
  const videoButton = useSharedValue(NEARLY_INVISIBLE);
  useEffect(() => {
    title.set(withDelay(DELAY_MS, withTiming(1, { duration: STEP_MS })));
    videoButton.set(withDelay(DELAY_MS + STEP_MS, withTiming(1, { duration: STEP_MS })));
  }, [title, videoButton]);
  const sliding = useAnimatedStyle(() => ({
    opacity: title.get(),
    transform: [{ translateX: (title.get() - 1) * 100 }],
  }));
  const appearing = useAnimatedStyle(() => ({ opacity: videoButton.get() }));
  return (
    <LinearGradient colors={['#48306C', '#720CAE']} style={styles.card}>
      <Animated.View style={[styles.title, sliding]}>
        <Text fontSize={12}>Introducing</Text>
        <Text role="heading" fontSize={16} weight="bold" color={COLORS.Yellow2}>
          VEVO KESTRIN
        </Text>
      </Animated.View>
      <LottieView source={lottieUrl.vevoKestrinModal} loop={false} style={styles.sign} />
      <Animated.View style={[StyleSheet.absoluteFill, appearing]}>
        <LinearGradient
          colors={['transparent', COLORS.Black5]}
          locations={[0.2, 1]}
          start={{ x: 0, y: 0.5 }}
          end={{ x: 1, y: 0.5 }}
          style={styles.overlay}
        >
          <TouchableView aria-label="Play the video" onPress={onPress}>
            <Image source={lobbyImages.playButton2} width={normalize(48)} height={normalize(48)} />
          </TouchableView>
        </LinearGradient>
      </Animated.View>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    borderColor: COLORS.Yellow2,
    // The sheet's corners.
    borderTopLeftRadius: normalize(16),
    borderTopRightRadius: normalize(16),
    borderWidth: 1,
    flexDirection: 'row',
    height: normalize(150),
    justifyContent: 'space-between',
    overflow: 'hidden',
    paddingHorizontal: normalize(16),
  },
  title: { flexShrink: 1 },
  sign: { height: normalize(130), width: normalize(130) },
  overlay: { alignItems: 'center', flex: 1, justifyContent: 'center' },
});
