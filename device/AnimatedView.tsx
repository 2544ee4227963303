import type { ViewStyle } from 'react-native';
import Animated, { type CSSAnimationProperties, useReducedMotion } from 'react-native-reanimated';
import type { AnimatedViewProps, Frames, Keyframes } from './AnimatedView.types';

/** To be called outside the view that moves: in a browser each call makes a rule of the page, and a new rule costs a frame. */
export const keyframes = (frames: Frames) => frames as unknown as Keyframes;

export const AnimatedView = ({ motion, startedAt: _startedAt, style, ...rest }: AnimatedViewProps) => (
  <Animated.View {...rest} style={[style, motion as unknown as CSSAnimationProperties<ViewStyle>]} />
);

export { useReducedMotion };
