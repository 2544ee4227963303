import { type ReactNode, useEffect } from 'react';
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { guardPress } from '@/device/doubleTap';
import { DoubleTapGuard } from '@/platform';
import { COLORS } from '../theme/COLORS';

const ENTRANCE_MS = 250;
const RISE = 100;

interface Props {
  children?: ReactNode;
  isVisible?: boolean;
  backdropColor?: string;
  backdropOpacity?: number;
  onBackdropPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
}

/** Opens over the screen that contains it, and leaves the back button to that screen. */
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
  const shown = useSharedValue(0);
  useEffect(() => shown.set(withTiming(1, { duration: ENTRANCE_MS })), [shown]);
  const fading = useAnimatedStyle(() => ({ opacity: shown.get() }));
  const rising = useAnimatedStyle(() => ({ transform: [{ translateY: (1 - shown.get()) * RISE }] }));
  return (
    <Animated.View style={[styles.overlay, fading]}>
      <Pressable
        accessible={false}
        tabIndex={-1}
        onPress={guardPress(onBackdropPress)}
        style={[StyleSheet.absoluteFill, { backgroundColor: backdropColor, opacity: backdropOpacity }]}
      />
      <Animated.View style={[containerStyle, rising]}>{children}</Animated.View>
      <DoubleTapGuard />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end', zIndex: 10 },
});
