import type { Journey } from '@/device/TravellingView.types';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { interpolateXYForPawnKilled, interpolateXYForPawnMovement } from './walkCurves';

export interface WalkMotion {
  pawn: Journey;
  /** Missing if the pawn slides. */
  trail?: Journey;
}

/** Returns the animations of a pawn that hops along `path` or, if `isSliding`, moves straight to its end. */
export function walkMotion(path: readonly number[], isSliding: boolean, durationMs: number): WalkMotion {
  const positions = gameTableVariables.GameBoardAbsolutePositions;
  const [from = 1] = path;
  const curves = isSliding
    ? interpolateXYForPawnKilled(from, path.at(-1) ?? from, positions)
    : interpolateXYForPawnMovement(positions, path);
  const { input, x, y, trailX, trailY, trailOpacity } = curves;
  const steps = input.at(-1) || 1;
  const journey = (xs: number[], ys: number[], opacities?: number[]): Journey => ({
    durationMs,
    stops: input.map((step, index) => ({
      progress: step / steps,
      x: xs[index] ?? 0,
      y: ys[index] ?? 0,
      opacity: opacities?.[index],
    })),
  });
  return { pawn: journey(x, y), ...(!isSliding && { trail: journey(trailX, trailY, trailOpacity) }) };
}
