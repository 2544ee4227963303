import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import preprocess from 'react-native-web/dist/exports/StyleSheet/preprocess';
import type { AnimatedViewProps, Frames, Keyframes, Motion } from './AnimatedView.types';
import { WebBox } from './WebBox';

// In browsers, CSS animates these views. The animation library that phones use would be a fifth of the app's code, and
// the first screen would have to wait for it.

/** Defines an animation for `motion.animationName`. Call it at module level: each call creates a CSS rule. */
export function keyframes(frames: Frames): Keyframes {
  // React Native Web only translates a view's own styles, not those within keyframes.
  const cssFrames = Object.entries(frames).map(([moment, frame]) => [moment, preprocess(frame)]);
  const { animation } = StyleSheet.create({
    animation: { animationKeyframes: Object.fromEntries(cssFrames) } as ViewStyle,
  });
  return animation as unknown as Keyframes;
}

/** Marks hidden content, whose animations phones have to pause. Browsers do that themselves. */
export const HiddenContent = ({ children }: { value: boolean; children: ReactNode }) => children;

const inMs = (time: number | undefined) => (time === undefined ? undefined : `${time}ms`);

/** `animationName` is a whole style, which refers to the CSS rule that `keyframes` has created. */
const toCss = ({ animationName, ...motion }: Motion) =>
  [
    animationName,
    {
      ...motion,
      animationDelay: inMs(motion.animationDelay),
      animationDuration: inMs(motion.animationDuration),
      transitionDuration: inMs(motion.transitionDuration),
    },
  ] as StyleProp<ViewStyle>;

/** Moves an animation to where it should be: browsers count its time from the first rendered frame. */
const catchUp = (startedAt: number) => (event: { currentTarget: Element }) => {
  for (const animation of event.currentTarget.getAnimations()) {
    if (animation.playState === 'running') animation.startTime = startedAt;
  }
};

export const AnimatedView = ({ motion, startedAt, style, ...rest }: AnimatedViewProps) => (
  <WebBox
    {...rest}
    onAnimationStart={startedAt === undefined ? undefined : catchUp(startedAt)}
    style={[style, motion && toCss(motion)]}
  />
);

export const useReducedMotion = () => window.matchMedia('(prefers-reduced-motion: reduce)').matches;
