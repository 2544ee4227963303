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

/** A picture with a light that passes over it: a white copy, of which only a moving slit is visible. */
export const ShiningPicture = ({ source, width, height }: ShiningPictureProps) => (
  <View style={styles.frame}>
    <Image source={source} width={width} height={height} />
    <AnimatedView
      aria-hidden
      motion={SLIT_MOTION}
      style={[styles.slit, { height, left: -SLIT_SHARE * width, width: SLIT_SHARE * width }]}
    >
      <AnimatedView motion={COPY_MOTION} style={{ height, width }}>
        <Image source={source} width={width} height={height} tintColor={COLORS.White} style={styles.light} />
      </AnimatedView>
    </AnimatedView>
  </View>
);

/** The width of the slit, as a share of the picture's width. */
const SLIT_SHARE = 0.125;
const ENDLESS: Motion = {
  animationDuration: 3_000,
  animationIterationCount: 'infinite',
  animationTimingFunction: 'linear',
};

/** Percentages refer to the slit's width. */
const SLIT_MOTION: Motion = {
  ...ENDLESS,
  animationName: keyframes({
    from: { transform: [{ translateX: '0%' }] },
    to: { transform: [{ translateX: `${100 + 100 / SLIT_SHARE}%` }] },
  }),
};

/** Moves the copy back as far as the slit moves forward, so that it stays in place. Relative to the picture's width. */
const COPY_MOTION: Motion = {
  ...ENDLESS,
  animationName: keyframes({
    from: { transform: [{ translateX: `${100 * SLIT_SHARE}%` }] },
    to: { transform: [{ translateX: '-100%' }] },
  }),
};

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  slit: { overflow: 'hidden', position: 'absolute', top: 0 },
  light: { opacity: 0.5 },
});
