import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import preprocess from 'react-native-web/dist/exports/StyleSheet/preprocess';
import type { AnimatedViewProps, Frames, Keyframes, Motion } from './AnimatedView.types';
import { WebBox } from './WebBox';

// Browsers animate such views natively: the first screen need not wait for the animation library, a fifth of the app.

/** Call it at module level, not while rendering: each call creates a CSS rule, which costs a frame. */
export function keyframes(frames: Frames): Keyframes {
  // React Native Web only translates a view's own styles, not those within keyframes.
  const translated = Object.entries(frames).map(([moment, frame]) => [moment, preprocess(frame)]);
  const { created } = StyleSheet.create({
    created: { animationKeyframes: Object.fromEntries(translated) } as ViewStyle,
  });
  return created as unknown as Keyframes;
}

/** Browsers pause hidden animations themselves. */
export const HiddenContent = ({ children }: { value: boolean; children: ReactNode }) => children;

const inMs = (time: number | undefined) => (time === undefined ? undefined : `${time}ms`);

const styleOf = ({ animationName, ...motion }: Motion) =>
  [
    animationName,
    {
      ...motion,
      animationDelay: inMs(motion.animationDelay),
      animationDuration: inMs(motion.animationDuration),
      transitionDuration: inMs(motion.transitionDuration),
    },
  ] as StyleProp<ViewStyle>;

/** Browsers count from the first rendered frame, so an animation that starts late would stay late. */
const keepTime = (startedAt: number) => (event: { currentTarget: Element }) => {
  for (const animation of event.currentTarget.getAnimations()) {
    if (animation.playState === 'running') animation.startTime = startedAt;
  }
};

export const AnimatedView = ({ motion, startedAt, style, ...rest }: AnimatedViewProps) => (
  <WebBox
    {...rest}
    onAnimationStart={startedAt === undefined ? undefined : keepTime(startedAt)}
    style={[style, motion && styleOf(motion)]}
  />
);

export const useReducedMotion = () => window.matchMedia('(prefers-reduced-motion: reduce)').matches;
