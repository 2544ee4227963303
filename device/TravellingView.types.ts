import type { AnimatedViewProps } from './AnimatedView.types';

/** Where the view is at one moment, from its corner at rest in the place that its parent gives it. */
export interface Stop {
  /** From 0, the start, to 1, the end. */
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
  /** Begins as soon as it is given. Once it is over, the style alone says where the view is. */
  journey?: Journey;
  onArrival?: () => void;
}
