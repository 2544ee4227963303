import { StyleSheet, View } from 'react-native';
import { AnimatedView, keyframes } from '@/device/AnimatedView';
import type { Motion } from '@/device/AnimatedView.types';
import type { ImageSource } from '@/src/images/ImageSource';
import { Image } from '@/src/ui/Image';
import { COLORS } from '@/src/ui/theme/COLORS';

interface ShiningPictureProps {
  source: ImageSource;
  width: number;
  height: number;
}

/** A light that passes over the picture only, not over its surroundings: a white copy, seen through a moving slit. */
export const ShiningPicture = ({ source, width, height }: ShiningPictureProps) => (
  <View style={styles.frame}>
    <Image source={source} width={width} height={height} />
    <AnimatedView
      aria-hidden
      motion={PASSING}
      style={[styles.slit, { height, left: -SLIT * width, width: SLIT * width }]}
    >
      <AnimatedView motion={STAYING} style={{ height, width }}>
        <Image source={source} width={width} height={height} tintColor={COLORS.White} style={styles.light} />
      </AnimatedView>
    </AnimatedView>
  </View>
);

/** Relative to the picture's width. */
const SLIT = 0.125;
const ONCE: Motion = {
  animationDuration: 3_000,
  animationIterationCount: 'infinite',
  animationTimingFunction: 'linear',
};

const PASSING: Motion = {
  ...ONCE,
  animationName: keyframes({
    from: { transform: [{ translateX: '0%' }] },
    to: { transform: [{ translateX: `${100 + 100 / SLIT}%` }] },
  }),
};

/** Moves the copy back as far as the slit moves forward. */
const STAYING: Motion = {
  ...ONCE,
  animationName: keyframes({
    from: { transform: [{ translateX: `${100 * SLIT}%` }] },
    to: { transform: [{ translateX: '-100%' }] },
  }),
};

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  slit: { overflow: 'hidden', position: 'absolute', top: 0 },
  light: { opacity: 0.5 },
});
