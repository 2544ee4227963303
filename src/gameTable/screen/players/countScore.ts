import { ANIMATION_TIMINGS } from '../timings';

/**
 * Returns how long the shown score takes to count up or down: while the pawn walks and, if the score falls, while a
 * captured one slides back.
 */
export const countDuration = (from: number, to: number, dieRoll: number): number =>
  dieRoll * ANIMATION_TIMINGS.PAWN_MOVEMENT + (to < from ? ANIMATION_TIMINGS.PAWN_KILLED : 0);

/** Returns the score to show after `elapsedMs`. It changes in evenly spaced steps of one. */
export function countedScore(from: number, to: number, elapsedMs: number, durationMs: number): number {
  if (elapsedMs >= durationMs) return to;
  return from + Math.trunc(((to - from) * elapsedMs) / durationMs);
}
