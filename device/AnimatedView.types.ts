import type { ReactNode } from 'react';
import type { StyleProp, ViewProps, ViewStyle } from 'react-native';

export type Frames = Partial<Record<'from' | 'to' | `${number}%`, ViewStyle>>;

/** The return value of `keyframes`. Only that function can create it. */
export interface Keyframes {
  readonly isMadeByKeyframes: true;
}

/** An animation or transition in CSS terms. Durations are in milliseconds. */
export interface Motion {
  animationName?: Keyframes;
  animationDuration?: number;
  animationDelay?: number;
  animationTimingFunction?: 'linear' | 'ease-in-out' | 'ease-out';
  animationIterationCount?: number | 'infinite';
  animationDirection?: 'alternate';
  /** Holds the first frame before the start, and the last one after the end. */
  animationFillMode?: 'both';
  animationPlayState?: 'running' | 'paused';
  /** Changes of this style are animated over `transitionDuration`. */
  transitionProperty?: 'opacity' | 'transform';
  transitionDuration?: number;
}

/** A view without touch and layout events. */
export interface AnimatedViewProps extends Omit<ViewProps, 'style' | 'onLayout' | `on${string}Responder${string}`> {
  motion?: Motion;
  /** When an animation of elapsed time starts, by `performance.now()`. A busy browser skips the part that it missed. */
  startedAt?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}
