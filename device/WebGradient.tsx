import LibraryGradient from 'expo-linear-gradient/build/NativeLinearGradient.web';
import type { ComponentProps } from 'react';
import type { ViewProps, ViewStyle } from 'react-native';
import { WebBox } from './WebBox';

/**
 * Replaces the gradient of expo-linear-gradient in browsers (see metro.config.js). The library's own measures itself
 * and renders twice to find its angle, which only diagonal gradients need.
 */
export default function WebGradient(props: ComponentProps<typeof LibraryGradient> & ViewProps) {
  const { colors, locations, startPoint, endPoint, style, ...rest } = props;
  // As fractions of the width and the height. By default, a gradient runs from top to bottom.
  const [startX, startY] = startPoint ?? [0, 0];
  const [endX, endY] = endPoint ?? [0, 1];
  const isDiagonal = startX !== endX && startY !== endY;
  if (isDiagonal) return <LibraryGradient {...props} />;
  const horizontalSide = endX > startX ? 'right' : 'left';
  const verticalSide = endY > startY ? 'bottom' : 'top';
  const side = startY === endY ? horizontalSide : verticalSide;
  const stops = locations
    ? colors.map((color, index) => `${String(color)} ${100 * (locations[index] ?? 1)}%`)
    : colors.map(String);
  const gradient = { backgroundImage: `linear-gradient(to ${side}, ${stops.join(', ')})` } as ViewStyle;
  return <WebBox {...rest} style={[style, gradient]} />;
}
