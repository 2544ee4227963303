import type { ReactNode } from 'react';
import type { StyleProp, ViewProps, ViewStyle } from 'react-native';

export type Frames = Partial<Record<'from' | 'to' | `${number}%`, ViewStyle>>;

/** What `keyframes` has made. */
export interface Keyframes {
  readonly isMadeByKeyframes: true;
}

/** A movement that runs by itself, in the words of CSS. Durations are in milliseconds. */
export interface Motion {
  animationName?: Keyframes;
  animationDuration?: number;
  animationDelay?: number;
  animationTimingFunction?: 'linear' | 'ease-in-out' | 'ease-out';
  animationIterationCount?: 'infinite';
  animationDirection?: 'alternate';
  /** Holds the first frame before the start, and the last one after the end. */
  animationFillMode?: 'both';
  animationPlayState?: 'running' | 'paused';
  /** A change of this style is not seen at once, but over the given time. */
  transitionProperty?: 'opacity' | 'transform';
  transitionDuration?: number;
}

/** Takes no touches and does not tell its size. */
export interface AnimatedViewProps extends Omit<ViewProps, 'style' | 'onLayout' | `on${string}Responder${string}`> {
  motion?: Motion;
  /** For a movement that follows a clock: when it began, by `performance.now()`. A browser shows it late when it is busy. */
  startedAt?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}
