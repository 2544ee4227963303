import type { AnimatedViewProps } from './AnimatedView.types';

/** The view's offset from its normal position in the layout, at one moment of the animation. */
export interface Stop {
  /** From 0 (start) to 1 (end). */
  at: number;
  x: number;
  y: number;
  opacity?: number;
}

export interface Journey {
  stops: readonly Stop[];
  durationMs: number;
}

export interface TravellingViewProps extends Omit<AnimatedViewProps, 'motion'> {
  /** The animation starts as soon as this is set. When it is over, `style` alone determines the position. */
  journey?: Journey;
  onArrival?: () => void;
}
