import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import preprocess from 'react-native-web/dist/exports/StyleSheet/preprocess';
import type { AnimatedViewProps, Frames, Keyframes, Motion } from './AnimatedView.types';
import { WebBox } from './WebBox';

// The browser moves such views by itself: the first screen need not wait for the animation library, a fifth of the app.

/** To be called outside the view that moves: each call makes a rule of the page, and a new rule costs a frame. */
export function keyframes(frames: Frames): Keyframes {
  // The toolkit itself translates a view's own style alone, not those within it.
  const translated = Object.entries(frames).map(([moment, frame]) => [moment, preprocess(frame)]);
  const { created } = StyleSheet.create({
    created: { animationKeyframes: Object.fromEntries(translated) } as ViewStyle,
  });
  return created as unknown as Keyframes;
}

/** The browser itself lets rest what is not seen. */
export const Resting = ({ children }: { value: boolean; children: ReactNode }) => children;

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

/** The browser counts from the first frame that it shows: what comes late would stay late until the end. */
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
