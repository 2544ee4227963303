import { type ReactNode, useEffect } from 'react';
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { guardPress } from '@/device/doubleTap';
import { DoubleTapGuard } from '@/platform';
import { COLORS } from '../theme/COLORS';

const ENTRANCE_MS = 250;
const SLIDE_DISTANCE = 100;

interface Props {
  children?: ReactNode;
  isVisible?: boolean;
  backdropColor?: string;
  backdropOpacity?: number;
  onBackdropPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
}

/** Shows its children at the bottom of the current screen, over a backdrop. Its callers handle the back button. */
export function ModalView({ isVisible = true, ...props }: Props) {
  return isVisible ? <Overlay {...props} /> : null;
}

function Overlay({
  children,
  backdropColor = COLORS.Black,
  backdropOpacity = 0.7,
  onBackdropPress,
  containerStyle,
}: Omit<Props, 'isVisible'>) {
  const progress = useSharedValue(0);
  useEffect(() => progress.set(withTiming(1, { duration: ENTRANCE_MS })), [progress]);
  const fadeIn = useAnimatedStyle(() => ({ opacity: progress.get() }));
  const slideUp = useAnimatedStyle(() => ({ transform: [{ translateY: (1 - progress.get()) * SLIDE_DISTANCE }] }));
  return (
    <Animated.View style={[styles.overlay, fadeIn]}>
      <Pressable
        accessible={false}
        tabIndex={-1}
        onPress={guardPress(onBackdropPress)}
        style={[StyleSheet.absoluteFill, { backgroundColor: backdropColor, opacity: backdropOpacity }]}
      />
      <Animated.View style={[containerStyle, slideUp]}>{children}</Animated.View>
      <DoubleTapGuard />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end', zIndex: 10 },
});
