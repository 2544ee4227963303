import { ANIMATION_TIMINGS } from '../timings';

/** How long a score counts: as the mover's pawn walks, and as a captured pawn slides back after it. */
export const countDuration = (from: number, to: number, dieRoll: number): number =>
  dieRoll * ANIMATION_TIMINGS.PAWN_MOVEMENT + (to < from ? ANIMATION_TIMINGS.PAWN_KILLED : 0);

/** Steps of one, evenly spread. */
export function countedScore(from: number, to: number, elapsedMs: number, durationMs: number): number {
  if (elapsedMs >= durationMs) return to;
  return from + Math.trunc(((to - from) * elapsedMs) / durationMs);
}
