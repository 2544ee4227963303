import { useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { AnimatedView, keyframes } from '@/device/AnimatedView';
import type { Motion } from '@/device/AnimatedView.types';
import { TimeSyncUtil } from '@/src/network/TimeSyncUtil';

interface CircularProgressBarProps {
  /** On the server's clock, in epoch ms. Only read when mounted: a new end needs a new ring. */
  end: number;
  /** The duration of a full circle. */
  fullMs: number;
  isRunning: boolean;
  size: number;
  width: number;
  color: string;
  trackColor: string;
}

/**
 * A ring that shrinks clockwise until the time is up. It consists of two halves that rotate out of view, which needs no
 * JavaScript while it runs.
 */
export function CircularProgressBar(props: CircularProgressBarProps) {
  const { end, fullMs, isRunning, size, width, color, trackColor } = props;
  const [{ elapsedMs, startedAt }] = useState(() => ({
    elapsedMs: fullMs - TimeSyncUtil.calculateDiff(end),
    startedAt: performance.now(),
  }));
  const turning: Motion = {
    animationDelay: -elapsedMs,
    animationDuration: fullMs,
    animationFillMode: 'both',
    animationPlayState: isRunning ? 'running' : 'paused',
    animationTimingFunction: 'linear',
  };
  const radius = size / 2;
  const square = { height: size, width: size };
  const half = { height: size, width: radius };
  const line: ViewStyle = { borderColor: color, borderWidth: width, ...half };
  return (
    <View style={square}>
      <View style={[styles.layer, square, { borderColor: trackColor, borderRadius: radius, borderWidth: width }]} />
      <View style={[styles.layer, styles.side, half, { left: radius }]}>
        <AnimatedView
          motion={{ ...turning, animationName: RIGHT }}
          startedAt={startedAt}
          style={[styles.turning, square, { left: -radius }]}
        >
          <View
            style={{
              ...line,
              borderBottomRightRadius: radius,
              borderLeftWidth: 0,
              borderTopRightRadius: radius,
              marginLeft: radius,
            }}
          />
        </AnimatedView>
      </View>
      <View style={[styles.layer, styles.side, half]}>
        <AnimatedView
          motion={{ ...turning, animationName: LEFT }}
          startedAt={startedAt}
          style={[styles.turning, square]}
        >
          <View style={{ ...line, borderBottomLeftRadius: radius, borderRightWidth: 0, borderTopLeftRadius: radius }} />
        </AnimatedView>
      </View>
    </View>
  );
}

const AHEAD = { transform: [{ rotate: '0deg' }] };
const BEHIND = { transform: [{ rotate: '180deg' }] };
const RIGHT = keyframes({ from: AHEAD, '50%': BEHIND, to: BEHIND });
const LEFT = keyframes({ from: AHEAD, '50%': AHEAD, to: BEHIND });

const styles = StyleSheet.create({
  layer: { left: 0, position: 'absolute', top: 0 },
  side: { overflow: 'hidden' },
  turning: { position: 'absolute' },
});
