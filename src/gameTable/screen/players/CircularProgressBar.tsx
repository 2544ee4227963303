import { useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { AnimatedView, keyframes } from '@/device/AnimatedView';
import type { Motion } from '@/device/AnimatedView.types';
import { TimeSyncUtil } from '@/src/network/TimeSyncUtil';

interface CircularProgressBarProps {
  /** On the server's clock, in epoch ms. Only read when mounted: for a new end, give the component a new `key`. */
  endsAt: number;
  /** The duration of a full circle. */
  fullMs: number;
  isRunning: boolean;
  size: number;
  /** The thickness of the ring. */
  width: number;
  color: string;
  trackColor: string;
}

/**
 * A ring that shrinks clockwise until the time is up, without JavaScript while it runs. Each half has a box that clips
 * it: first the right half rotates out of its box, then the left one.
 */
export function CircularProgressBar(props: CircularProgressBarProps) {
  const { endsAt, fullMs, isRunning, size, width, color, trackColor } = props;
  // `startedAt` lets an animation that starts late skip the part that it has missed.
  const [{ elapsedMs, startedAt }] = useState(() => ({
    elapsedMs: fullMs - TimeSyncUtil.calculateDiff(endsAt),
    startedAt: performance.now(),
  }));
  const rotation: Motion = {
    animationDelay: -elapsedMs,
    animationDuration: fullMs,
    animationFillMode: 'both',
    animationPlayState: isRunning ? 'running' : 'paused',
    animationTimingFunction: 'linear',
  };
  const radius = size / 2;
  const square = { height: size, width: size };
  const half = { height: size, width: radius };
  const halfRing: ViewStyle = { borderColor: color, borderWidth: width, ...half };
  return (
    <View style={square}>
      <View style={[styles.layer, square, { borderColor: trackColor, borderRadius: radius, borderWidth: width }]} />
      <View style={[styles.layer, styles.clippingBox, half, { left: radius }]}>
        <AnimatedView
          motion={{ ...rotation, animationName: ROTATE_RIGHT_HALF }}
          startedAt={startedAt}
          style={[styles.rotating, square, { left: -radius }]}
        >
          <View
            style={{
              ...halfRing,
              borderBottomRightRadius: radius,
              borderLeftWidth: 0,
              borderTopRightRadius: radius,
              marginLeft: radius,
            }}
          />
        </AnimatedView>
      </View>
      <View style={[styles.layer, styles.clippingBox, half]}>
        <AnimatedView
          motion={{ ...rotation, animationName: ROTATE_LEFT_HALF }}
          startedAt={startedAt}
          style={[styles.rotating, square]}
        >
          <View
            style={{ ...halfRing, borderBottomLeftRadius: radius, borderRightWidth: 0, borderTopLeftRadius: radius }}
          />
        </AnimatedView>
      </View>
    </View>
  );
}

const IN_VIEW = { transform: [{ rotate: '0deg' }] };
const OUT_OF_VIEW = { transform: [{ rotate: '180deg' }] };
const ROTATE_RIGHT_HALF = keyframes({ from: IN_VIEW, '50%': OUT_OF_VIEW, to: OUT_OF_VIEW });
const ROTATE_LEFT_HALF = keyframes({ from: IN_VIEW, '50%': IN_VIEW, to: OUT_OF_VIEW });

const styles = StyleSheet.create({
  layer: { left: 0, position: 'absolute', top: 0 },
  clippingBox: { overflow: 'hidden' },
  rotating: { position: 'absolute' },
});
