import type { ViewStyle } from 'react-native';
import type { CSSAnimationProperties } from 'react-native-reanimated';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { interpolateXYForPawnKilled, interpolateXYForPawnMovement, type WalkCurves } from './walkCurves';

/**
 * Keyframe animations: the browser and the phone run them beside the app's own work, so a walk never waits for it.
 */
export interface WalkMotion {
  pawn: CSSAnimationProperties<ViewStyle>;
  /** A pawn that glides leaves none. */
  trail?: CSSAnimationProperties<ViewStyle>;
}

const keyframes = (curves: WalkCurves, frame: (index: number) => object) => {
  const steps = curves.input.at(-1) || 1;
  return Object.fromEntries(curves.input.map((input, index) => [`${(100 * input) / steps}%`, frame(index)]));
};

export function walkMotion(path: readonly number[], isGliding: boolean, durationMs: number): WalkMotion {
  const positions = gameTableVariables.GameBoardAbsolutePositions;
  const [from = 1] = path;
  const curves = isGliding
    ? interpolateXYForPawnKilled(from, path.at(-1) ?? from, positions)
    : interpolateXYForPawnMovement(positions, path);
  const { x, y, trailX, trailY, trailOpacity } = curves;
  const run = { animationDuration: durationMs, animationFillMode: 'both', animationTimingFunction: 'linear' } as const;
  const pawn = keyframes(curves, (index) => ({
    transform: [{ translateX: x[index] }, { translateY: y[index] }],
  }));
  const trail = keyframes(curves, (index) => ({
    opacity: trailOpacity[index],
    transform: [{ translateX: trailX[index] }, { translateY: trailY[index] }],
  }));
  return {
    pawn: { ...run, animationName: pawn },
    ...(!isGliding && { trail: { ...run, animationName: trail } }),
  };
}
