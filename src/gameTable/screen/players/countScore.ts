import { ANIMATION_TIMINGS } from '../timings';

/**
 * Returns how long a score takes to count to its new value: as long as the pawn walks. If the score falls, a pawn
 * has been captured, and the time in which that slides back is added.
 */
export const countDuration = (from: number, to: number, dieRoll: number): number =>
  dieRoll * ANIMATION_TIMINGS.PAWN_MOVEMENT + (to < from ? ANIMATION_TIMINGS.PAWN_KILLED : 0);

/** Returns the score to show after `elapsedMs`. It changes in evenly spaced steps of one. */
export function countedScore(from: number, to: number, elapsedMs: number, durationMs: number): number {
  if (elapsedMs >= durationMs) return to;
  return from + Math.trunc(((to - from) * elapsedMs) / durationMs);
}
