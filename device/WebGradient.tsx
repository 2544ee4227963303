import Slanted from 'expo-linear-gradient/build/NativeLinearGradient.web';
import type { ComponentProps } from 'react';
import type { ViewProps, ViewStyle } from 'react-native';
import { WebBox } from './WebBox';

/**
 * A gradient for browsers. The library's own measures itself and renders twice to find its angle, which only slanted
 * gradients need.
 */
export default function WebGradient(props: ComponentProps<typeof Slanted> & ViewProps) {
  const { colors, locations, startPoint, endPoint, style, ...rest } = props;
  // Fractions of the width and the height.
  const [startX, startY] = startPoint ?? [0, 0];
  const [endX, endY] = endPoint ?? [0, 1];
  if (startX !== endX && startY !== endY) return <Slanted {...props} />;
  const side = startY === endY ? (endX > startX ? 'right' : 'left') : endY > startY ? 'bottom' : 'top';
  const stops = locations
    ? colors.map((color, index) => `${String(color)} ${100 * (locations[index] ?? 1)}%`)
    : colors.map(String);
  const gradient = { backgroundImage: `linear-gradient(to ${side}, ${stops.join(', ')})` } as ViewStyle;
  return <WebBox {...rest} style={[style, gradient]} />;
}
