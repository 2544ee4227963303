import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { AnimatedViewProps, Motion } from './AnimatedView.types';

// The browser moves such views by itself: the first screen need not wait for the animation library, a fifth of the app.

const keyframes = new WeakMap<object, ViewStyle>();

function keyframesStyle(animationName: NonNullable<Motion['animationName']>): ViewStyle {
  const known = keyframes.get(animationName);
  if (known) return known;
  const { created } = StyleSheet.create({ created: { animationKeyframes: animationName } as ViewStyle });
  keyframes.set(animationName, created);
  return created;
}

function motionStyle({ animationName, animationDuration, transitionDuration, ...rest }: Motion) {
  const timing = {
    animationDuration: `${animationDuration}ms`,
    transitionDuration: `${transitionDuration}ms`,
    ...rest,
  };
  return [animationName && keyframesStyle(animationName), timing as ViewStyle];
}

export const AnimatedView = ({ motion, style, ...rest }: AnimatedViewProps) => (
  <View {...rest} style={[style, motion && motionStyle(motion)]} />
);

export const useReducedMotion = () => window.matchMedia('(prefers-reduced-motion: reduce)').matches;
