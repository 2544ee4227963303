import type { ReactNode } from 'react';
import type { StyleProp, ViewProps, ViewStyle } from 'react-native';

/** A movement that runs by itself, in the words of CSS. Durations are in milliseconds. */
export interface Motion {
  animationName?: { from: ViewStyle; to: ViewStyle };
  animationDuration?: number;
  animationTimingFunction?: 'linear' | 'ease-in-out' | 'ease-out';
  animationIterationCount?: 'infinite';
  animationDirection?: 'alternate';
  /** A change of this style is not seen at once, but over the given time. */
  transitionProperty?: 'opacity' | 'transform';
  transitionDuration?: number;
}

export interface AnimatedViewProps extends Omit<ViewProps, 'style'> {
  motion?: Motion;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}
