import { StyleSheet, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import { normalize } from '@/platform';

const PERIOD_MS = 1200;

/** Rings that run outwards from the die while it waits for the user's tap, for a whole turn if need be. */
export const DiceRipple = ({ size }: { size: number }) => (
  <View style={[styles.ripple, { height: size, width: size }]}>
    <Animated.View style={[rings.ring, { borderRadius: size / 2 }]} />
    <Animated.View style={[rings.ring, rings.second, { borderRadius: size / 2 }]} />
  </View>
);

const styles = StyleSheet.create({ ripple: { pointerEvents: 'none', position: 'absolute' } });

const rings = css.create({
  ring: {
    ...StyleSheet.absoluteFill,
    animationDuration: PERIOD_MS,
    animationFillMode: 'both',
    animationIterationCount: 'infinite',
    animationName: {
      from: { opacity: 0, transform: [{ scale: 0.55 }] },
      '25%': { opacity: 1 },
      to: { opacity: 0, transform: [{ scale: 1 }] },
    },
    animationTimingFunction: 'ease-out',
    borderColor: '#FFC94D',
    borderWidth: normalize(2),
  },
  second: { animationDelay: PERIOD_MS / 2 },
});
