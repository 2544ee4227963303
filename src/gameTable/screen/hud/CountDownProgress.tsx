import type { Quadrant } from '../../engine/gameTableSlice';

interface CountDownProgressProps {
  userHome: Quadrant;
  /** False once the turn is processed: the ring then stands still. */
  isPlaying: boolean;
  /** Grows when the same player starts another turn in a row. */
  extraTurnCount: number;
}

/** The time left of a turn, as a ring in the die's box. */
export function CountDownProgress(_props: CountDownProgressProps) {
  return null;
}
