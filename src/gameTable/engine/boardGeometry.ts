import { HOME_COLOUR } from '@/protocol/tableValues';

export interface Point {
  x: number;
  y: number;
}

/** Returns `count` cells, beginning at (x, y), each one step further. */
const cellsInLine = (x: number, y: number, stepX: number, stepY: number, count: number): Point[] =>
  Array.from({ length: count }, (_, step) => ({ x: x + step * stepX, y: y + step * stepY }));

/**
 * The grid cell of every position 1 to 76 (entry 0 is position 1) on the 15 x 15 board,
 * as the green player sees it: the ring clockwise, the four home stretches, the centre.
 */
export const pathCoordinates: readonly Point[] = [
  ...cellsInLine(6, 13, 0, -1, 5),
  ...cellsInLine(5, 8, -1, 0, 6),
  { x: 0, y: 7 },
  ...cellsInLine(0, 6, 1, 0, 6),
  ...cellsInLine(6, 5, 0, -1, 6),
  { x: 7, y: 0 },
  ...cellsInLine(8, 0, 0, 1, 6),
  ...cellsInLine(9, 6, 1, 0, 6),
  { x: 14, y: 7 },
  ...cellsInLine(14, 8, -1, 0, 6),
  ...cellsInLine(8, 9, 0, 1, 6),
  { x: 7, y: 14 },
  { x: 6, y: 14 },
  ...cellsInLine(7, 13, 0, -1, 5),
  ...cellsInLine(1, 7, 1, 0, 5),
  ...cellsInLine(7, 1, 0, 1, 5),
  ...cellsInLine(13, 7, -1, 0, 5),
  { x: 7, y: 8 },
  { x: 6, y: 7 },
  { x: 7, y: 6 },
  { x: 8, y: 7 },
];

const coloredSafeZones = [1, 14, 27, 40];
const extraSafeZones = [9, 22, 35, 48];

export const safeZonePoints = {
  safeZones: [...coloredSafeZones, ...extraSafeZones],
  coloredSafeZones,
  extraSafeZones,
};

export const homeStretchPoints = {
  red: [68, 69, 70, 71, 72],
  green: [53, 54, 55, 56, 57],
  yellow: [58, 59, 60, 61, 62],
  blue: [63, 64, 65, 66, 67],
};

export const homePoints = [73, 74, 75, 76];

export function mapIdToCoordinates(position: number): Point {
  const cell = pathCoordinates[position - 1];
  if (!cell) throw new RangeError(`No position ${position} on the board`);
  return cell;
}

export function mapIdToAbsolutePosition(position: number, cellWidth: number): Point {
  const { x, y } = mapIdToCoordinates(position);
  return { x: x * cellWidth, y: y * cellWidth };
}

/** Returns the top-left corner of each position's cell, relative to the grid's. */
export const absolutePositions = (cellWidth: number): Point[] =>
  pathCoordinates.map(({ x, y }) => ({ x: x * cellWidth, y: y * cellWidth }));

/** Advances a position by `by`, wrapping within the group of `size` positions that follows `start`. */
const turnWithin = (start: number, size: number, position: number, by: number) =>
  start + ((position - start - 1 + by) % size) + 1;

/** Returns where a position is drawn for a player of this colour, whose home is always shown at the bottom left. */
export function pawnIdConversonAccordingToUser(colour: HOME_COLOUR, position: number): number {
  const quarterTurns = 5 - (colour || HOME_COLOUR.GREEN);
  if (position <= 52) return turnWithin(0, 52, position, 13 * quarterTurns);
  if (position <= 72) return turnWithin(52, 20, position, 5 * quarterTurns);
  return turnWithin(72, 4, position, quarterTurns);
}

/** A cell's distance from the centre in the server's board units, by the number of cells. Distance 1 has two values. */
const LEVELS = [[0], [0.92, 0.95], [1.81], [2.73], [3.65], [4.57], [5.5], [6.42]];

/** The order matters: on an exact tie between two levels the earlier one wins. */
const SNAP_LEVELS = [
  -6.42, -5.5, -4.57, -3.65, -2.73, -1.81, -0.92, -0.95, 0, 0.95, 0.92, 1.81, 2.73, 3.65, 4.57, 5.5, 6.42,
];

const serverKey = (x: number, y: number) => `${x.toFixed(2)}:${y.toFixed(2)}`;

const levelsOf = (cells: number) => (LEVELS[Math.abs(cells)] ?? []).map((level) => (cells < 0 ? -level : level));

/** Maps a point in the server's board units (centre 0, y upwards) to its position. */
export const REVERSE_MAP: Readonly<Record<string, number>> = Object.fromEntries(
  pathCoordinates.flatMap(({ x, y }, index) =>
    levelsOf(x - 7).flatMap((left) => levelsOf(7 - y).map((up) => [serverKey(left, up), index + 1])),
  ),
);

const snap = (value: number) =>
  SNAP_LEVELS.reduce((best, level) => (Math.abs(level - value) < Math.abs(best - value) ? level : best));

/** Returns the position at a point in the server's board units, if there is one. */
export const getNormalizeId = (x: number, y: number): number | undefined => REVERSE_MAP[serverKey(snap(x), snap(y))];
