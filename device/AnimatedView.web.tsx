import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { AnimatedViewProps, Keyframes, Motion } from './AnimatedView.types';

// The browser moves such views by itself: the first screen need not wait for the animation library, a fifth of the app.

const keyframes = new WeakMap<Keyframes, ViewStyle>();
const styles = new WeakMap<Motion, StyleProp<ViewStyle>>();

function keyframesStyle(animationName: Keyframes): ViewStyle {
  const known = keyframes.get(animationName);
  if (known) return known;
  const { created } = StyleSheet.create({ created: { animationKeyframes: animationName } as ViewStyle });
  keyframes.set(animationName, created);
  return created;
}

const inMs = (time: number | undefined) => (time === undefined ? undefined : `${time}ms`);

function motionStyle(motion: Motion): StyleProp<ViewStyle> {
  const known = styles.get(motion);
  if (known) return known;
  const { animationName, animationDuration, animationDelay, transitionDuration, ...rest } = motion;
  const timing = {
    animationDelay: inMs(animationDelay),
    animationDuration: inMs(animationDuration),
    transitionDuration: inMs(transitionDuration),
    ...rest,
  };
  const created = [animationName && keyframesStyle(animationName), timing as ViewStyle];
  styles.set(motion, created);
  return created;
}

export const AnimatedView = ({ motion, style, ...rest }: AnimatedViewProps) => (
  <View {...rest} style={[style, motion && motionStyle(motion)]} />
);

export const useReducedMotion = () => window.matchMedia('(prefers-reduced-motion: reduce)').matches;
