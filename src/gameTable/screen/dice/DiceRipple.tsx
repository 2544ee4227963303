import { StyleSheet, View } from 'react-native';
import { AnimatedView, keyframes } from '@/device/AnimatedView';
import type { Motion } from '@/device/AnimatedView.types';
import { normalize } from '@/platform';

const PERIOD_MS = 1200;

/** Rings that spread from the die while it waits for the player's tap, for the whole turn if necessary. */
export const DiceRipple = ({ size }: { size: number }) => (
  <View style={[styles.ripple, { height: size, width: size }]}>
    <AnimatedView motion={FIRST} style={[styles.ring, { borderRadius: size / 2 }]} />
    <AnimatedView motion={SECOND} style={[styles.ring, { borderRadius: size / 2 }]} />
  </View>
);

const FIRST: Motion = {
  animationDuration: PERIOD_MS,
  animationFillMode: 'both',
  animationIterationCount: 'infinite',
  animationName: keyframes({
    from: { opacity: 0, transform: [{ scale: 0.55 }] },
    '25%': { opacity: 1 },
    to: { opacity: 0, transform: [{ scale: 1 }] },
  }),
  animationTimingFunction: 'ease-out',
};
const SECOND: Motion = { ...FIRST, animationDelay: PERIOD_MS / 2 };

const styles = StyleSheet.create({
  ripple: { pointerEvents: 'none', position: 'absolute' },
  ring: { ...StyleSheet.absoluteFill, borderColor: '#FFC94D', borderWidth: normalize(2) },
});
