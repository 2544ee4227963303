import Animated, { useReducedMotion } from 'react-native-reanimated';
import type { AnimatedViewProps } from './AnimatedView.types';

export const AnimatedView = ({ motion, style, ...rest }: AnimatedViewProps) => (
  <Animated.View {...rest} style={[style, motion]} />
);

export { useReducedMotion };
