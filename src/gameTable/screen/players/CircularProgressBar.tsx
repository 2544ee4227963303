import { useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import { TimeSyncUtil } from '@/src/network/TimeSyncUtil';

interface CircularProgressBarProps {
  /** On the server's clock, in epoch ms. Read once: a new end needs a new ring. */
  end: number;
  /** The time of a full circle. */
  fullMs: number;
  isRunning: boolean;
  size: number;
  width: number;
  color: string;
  trackColor: string;
}

/**
 * A ring that shrinks clockwise until it is gone at the end of the time. Its halves turn out of their own sides, which
 * the phone and the browser draw without any work of ours.
 */
export function CircularProgressBar(props: CircularProgressBarProps) {
  const { end, fullMs, isRunning, size, width, color, trackColor } = props;
  const [elapsedMs] = useState(() => fullMs - TimeSyncUtil.calculateDiff(end));
  const timing = {
    animationDelay: -elapsedMs,
    animationDuration: fullMs,
    animationPlayState: isRunning ? ('running' as const) : ('paused' as const),
  };
  const radius = size / 2;
  const square = { height: size, width: size };
  const half = { height: size, width: radius };
  const line: ViewStyle = { borderColor: color, borderWidth: width, ...half };
  return (
    <View style={square}>
      <View style={[styles.layer, square, { borderColor: trackColor, borderRadius: radius, borderWidth: width }]} />
      <View style={[styles.layer, styles.side, half, { left: radius }]}>
        <Animated.View style={[motion.right, square, { left: -radius }, timing]}>
          <View
            style={{
              ...line,
              borderBottomRightRadius: radius,
              borderLeftWidth: 0,
              borderTopRightRadius: radius,
              marginLeft: radius,
            }}
          />
        </Animated.View>
      </View>
      <View style={[styles.layer, styles.side, half]}>
        <Animated.View style={[motion.left, square, timing]}>
          <View style={{ ...line, borderBottomLeftRadius: radius, borderRightWidth: 0, borderTopLeftRadius: radius }} />
        </Animated.View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ layer: { left: 0, position: 'absolute', top: 0 }, side: { overflow: 'hidden' } });

const turning = { animationFillMode: 'both', animationTimingFunction: 'linear', position: 'absolute' } as const;
const ahead = { transform: [{ rotate: '0deg' }] };
const behind = { transform: [{ rotate: '180deg' }] };

const motion = css.create({
  right: { ...turning, animationName: { from: ahead, '50%': behind, to: behind } },
  left: { ...turning, animationName: { from: ahead, '50%': ahead, to: behind } },
});
