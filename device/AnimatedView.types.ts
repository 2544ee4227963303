import type { ReactNode } from 'react';
import type { StyleProp, ViewProps, ViewStyle } from 'react-native';

export type Keyframes = Partial<Record<'from' | 'to' | `${number}%`, ViewStyle>>;

/** A movement that runs by itself, in the words of CSS. Durations are in milliseconds. */
export interface Motion {
  /** Made once, outside the view that moves: each new one becomes a rule of the page, which costs the browser a frame. */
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

export interface AnimatedViewProps extends Omit<ViewProps, 'style'> {
  motion?: Motion;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}
