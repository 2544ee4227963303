import { LinearGradient } from 'expo-linear-gradient';
import { type DimensionValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AnimatedView, keyframes } from '@/device/AnimatedView';
import { COLORS } from '@/platform/core/theme/COLORS';

interface Props {
  height?: DimensionValue;
  width?: DimensionValue;
  color?: string;
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  padding?: number;
  paddingTop?: number;
  isVisible?: boolean;
  /** Opacity of the highlight that moves across the block. */
  opacity?: number;
  /** Opacity of the block during the animation. */
  animationOpacity?: number;
  /** Duration of one sweep, in milliseconds. */
  duration?: number;
  /** Angle of the highlight, in degrees. */
  tilt?: number;
}

/** A placeholder for content that is loading. */
export function Shimmer({
  height = 16,
  width = 16,
  color = COLORS.defaultShimmer,
  style,
  containerStyle,
  padding = 0,
  paddingTop = 0,
  isVisible = true,
  opacity = 0.5,
  animationOpacity = 1,
  duration = 2_000,
  tilt = 20,
}: Props) {
  if (!isVisible) return null;
  return (
    <View aria-hidden style={[containerStyle, { padding, paddingTop }]}>
      <View style={[styles.block, { backgroundColor: color, height, opacity: animationOpacity, width }, style]}>
        <AnimatedView motion={{ ...sweeping, animationDuration: duration }} style={StyleSheet.absoluteFill}>
          <LinearGradient
            colors={['#FFFFFF00', '#FFFFFF40', '#FFFFFF00']}
            start={{ x: 0, y: 0.5 }}
            end={{ x: 1, y: 0.5 }}
            style={[StyleSheet.absoluteFill, { opacity, transform: [{ skewX: `${-tilt}deg` }] }]}
          />
        </AnimatedView>
      </View>
    </View>
  );
}

const sweeping = {
  animationIterationCount: 'infinite',
  animationName: keyframes({
    from: { transform: [{ translateX: '-120%' }] },
    to: { transform: [{ translateX: '120%' }] },
  }),
  animationTimingFunction: 'ease-in-out',
} as const;

const styles = StyleSheet.create({
  block: { overflow: 'hidden' },
});
