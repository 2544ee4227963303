import { normalize } from '@/platform';
import type { Point } from '../../engine/boardGeometry';

/** Positions of a walking pawn, and of its trail on the cell where the latest hop began: one for each `input`. */
interface WalkCurves {
  /** The moments, in cells walked: 1.5 is the middle of the second hop. */
  input: number[];
  x: number[];
  y: number[];
  trailOpacity: number[];
  trailX: number[];
  trailY: number[];
}

/** A hop in quarters: how high the pawn is then, in design units, and how opaque its trail. */
const HOP = [
  { progress: 0.25, lift: 6, trailOpacity: 1 },
  { progress: 0.5, lift: 8, trailOpacity: 0.8 },
  { progress: 0.75, lift: 6, trailOpacity: 0.7 },
  { progress: 1, lift: 0, trailOpacity: 0.5 },
];

const noCurves = (): WalkCurves => ({ input: [], x: [], y: [], trailOpacity: [], trailX: [], trailY: [] });

function addPoint(curves: WalkCurves, input: number, pawn: Point, trail: Point, opacity: number) {
  curves.input.push(input);
  curves.x.push(pawn.x);
  curves.y.push(pawn.y);
  curves.trailOpacity.push(opacity);
  curves.trailX.push(trail.x);
  curves.trailY.push(trail.y);
}

/** Returns the curves of a pawn that hops along `path`. `positions` are the corners of all cells on the screen. */
export function interpolateXYForPawnMovement(positions: readonly Point[], path: readonly number[]): WalkCurves {
  const curves = noCurves();
  const cellCorners = path.map((cell) => positions[cell - 1] ?? { x: 0, y: 0 });
  const [start] = cellCorners;
  if (!start) return curves;
  addPoint(curves, 0, start, start, 0);
  for (const [step, to] of cellCorners.slice(1).entries()) {
    const from = cellCorners[step] ?? start;
    for (const { progress, lift, trailOpacity } of HOP) {
      const x = from.x + (to.x - from.x) * progress;
      const y = from.y + (to.y - from.y) * progress - normalize(lift);
      addPoint(curves, step + progress, { x, y }, from, trailOpacity);
    }
  }
  return curves;
}

/** Returns the curves of a pawn that slides straight across the board, such as a captured one. */
export function interpolateXYForPawnKilled(from: number, to: number, positions: readonly Point[]): WalkCurves {
  const curves = noCurves();
  const start = positions[from - 1] ?? { x: 0, y: 0 };
  addPoint(curves, 0, start, start, 0);
  addPoint(curves, 1, positions[to - 1] ?? start, start, 0);
  return curves;
}
