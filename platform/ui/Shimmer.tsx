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
  paddingTop?: number;
  /**
   * The padding on the other three sides. Like `paddingTop`, it overrides `containerStyle`, even with its default of 0.
   */
  padding?: number;
  isVisible?: boolean;
  /** The opacity of the light stripe that moves across the block. */
  opacity?: number;
  /** The opacity of the whole block. */
  animationOpacity?: number;
  /** How long the stripe takes to cross the block, in milliseconds. */
  duration?: number;
  /** The slant of the stripe, in degrees. */
  tilt?: number;
  /** How often the stripe crosses the block. */
  sweeps?: number | 'infinite';
}

/** A grey block with a moving light stripe, in place of content that is loading. */
export function Shimmer({
  height = 16,
  width = 16,
  color = COLORS.defaultShimmer,
  style,
  containerStyle,
  padding = 0,
  paddingTop = 0,
  isVisible = true,
  opacity: stripeOpacity = 0.5,
  animationOpacity: blockOpacity = 1,
  duration = 2_000,
  tilt = 20,
  sweeps = 'infinite',
}: Props) {
  if (!isVisible) return null;
  return (
    <View aria-hidden style={[containerStyle, { padding, paddingTop }]}>
      <View style={[styles.block, { backgroundColor: color, height, opacity: blockOpacity, width }, style]}>
        <AnimatedView
          motion={{ ...sweeping, animationDuration: duration, animationIterationCount: sweeps }}
          style={StyleSheet.absoluteFill}
        >
          <LinearGradient
            colors={['#FFFFFF00', '#FFFFFF40', '#FFFFFF00']}
            start={{ x: 0, y: 0.5 }}
            end={{ x: 1, y: 0.5 }}
            style={[StyleSheet.absoluteFill, { opacity: stripeOpacity, transform: [{ skewX: `${-tilt}deg` }] }]}
          />
        </AnimatedView>
      </View>
    </View>
  );
}

const sweeping = {
  animationFillMode: 'both',
  animationName: keyframes({
    from: { transform: [{ translateX: '-120%' }] },
    to: { transform: [{ translateX: '120%' }] },
  }),
  animationTimingFunction: 'ease-in-out',
} as const;

const styles = StyleSheet.create({
  block: { overflow: 'hidden' },
});
