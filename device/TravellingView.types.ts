import type { AnimatedViewProps } from './AnimatedView.types';

/** Where the view is at one moment of its journey, as an offset from its normal position in the layout. */
export interface Stop {
  /** The moment, from 0 (start) to 1 (end). */
  progress: number;
  x: number;
  y: number;
  opacity?: number;
}

/** A movement along several points. */
export interface Journey {
  stops: readonly Stop[];
  durationMs: number;
}

export interface TravellingViewProps extends Omit<AnimatedViewProps, 'motion' | 'startedAt'> {
  /** Setting this starts the animation. Remove it on arrival: from then on, `style` alone determines the position. */
  journey?: Journey;
  onArrival?: () => void;
}
