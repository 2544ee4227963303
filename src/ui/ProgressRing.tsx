import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';

interface ProgressRingProps {
  /** From 0 to 1; other values are clamped. */
  filled: number;
  size: number;
  width: number;
  /** The thickness of the whole ring behind the filled part; `width` by default. */
  trackWidth?: number;
  color: string;
  trackColor: string;
  /** The colour of the disc inside the ring. */
  discColor?: string;
  children?: ReactNode;
}

/** A ring around its children that is filled clockwise from the top. */
export function ProgressRing(props: ProgressRingProps) {
  const { size, width, trackWidth = width, color, trackColor, discColor = 'none', children } = props;
  const filled = Math.min(1, Math.max(0, props.filled || 0));
  const radius = (size - Math.max(width, trackWidth)) / 2;
  const circumference = 2 * Math.PI * radius;
  const circle = { cx: size / 2, cy: size / 2, r: radius };
  return (
    <View style={[styles.centre, { height: size, width: size }]}>
      <Svg aria-hidden width={size} height={size} style={StyleSheet.absoluteFill}>
        <Circle {...circle} fill={discColor} stroke={trackColor} strokeWidth={trackWidth} />
        {filled > 0 && (
          <Circle
            {...circle}
            fill="none"
            stroke={color}
            strokeWidth={width}
            strokeLinecap={filled < 1 ? 'round' : 'butt'}
            strokeDasharray={[filled * circumference, circumference]}
            transform={`rotate(-90 ${size / 2} ${size / 2})`}
          />
        )}
      </Svg>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ centre: { alignItems: 'center', justifyContent: 'center' } });
