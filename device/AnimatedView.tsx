import type { ViewStyle } from 'react-native';
import Animated, { type CSSAnimationProperties, useReducedMotion } from 'react-native-reanimated';
import type { AnimatedViewProps } from './AnimatedView.types';

export const AnimatedView = ({ motion, style, ...rest }: AnimatedViewProps) => (
  <Animated.View {...rest} style={[style, motion as CSSAnimationProperties<ViewStyle>]} />
);

export { useReducedMotion };
