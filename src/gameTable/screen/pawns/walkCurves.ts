import { normalize } from '@/platform';
import type { Point } from '../../engine/boardGeometry';

/** The course of a walking pawn and of its last hop's trail: one value per `input`, which grows by 1 with each cell. */
interface WalkCurves {
  input: number[];
  x: number[];
  y: number[];
  trailOpacity: number[];
  trailX: number[];
  trailY: number[];
}

/** A hop in quarters of a cell: how high the pawn is, in design units, and how opaque its trail. */
const HOP = [
  { part: 0.25, lift: 6, trail: 1 },
  { part: 0.5, lift: 8, trail: 0.8 },
  { part: 0.75, lift: 6, trail: 0.7 },
  { part: 1, lift: 0, trail: 0.5 },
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

/** Moves hop by hop along the cells. */
export function interpolateXYForPawnMovement(positions: readonly Point[], path: readonly number[]): WalkCurves {
  const curves = noCurves();
  const corners = path.map((cell) => positions[cell - 1] ?? { x: 0, y: 0 });
  const [start] = corners;
  if (!start) return curves;
  addPoint(curves, 0, start, start, 0);
  for (const [step, to] of corners.slice(1).entries()) {
    const from = corners[step] ?? start;
    for (const { part, lift, trail } of HOP) {
      const x = from.x + (to.x - from.x) * part;
      const y = from.y + (to.y - from.y) * part - normalize(lift);
      addPoint(curves, step + part, { x, y }, from, trail);
    }
  }
  return curves;
}

/** Moves straight across the board, for every move that is not a walk. */
export function interpolateXYForPawnKilled(from: number, to: number, positions: readonly Point[]): WalkCurves {
  const curves = noCurves();
  const start = positions[from - 1] ?? { x: 0, y: 0 };
  addPoint(curves, 0, start, start, 0);
  addPoint(curves, 1, positions[to - 1] ?? start, start, 0);
  return curves;
}
