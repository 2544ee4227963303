import { HOME_COLOUR } from '@/protocol/tableValues';

// The server numbers the positions on the board from 1 to 76:
// -  1 to 52: the ring, clockwise from green's start cell. Each next colour starts 13 cells later.
// - 53 to 72: the home stretches, five cells for each colour, which lead from the ring to the centre.
// - 73 to 76: the centre, one position for each colour. A pawn that arrives there is home.
// The app rotates the board, so that each player sees their own start at the bottom left.

export interface Point {
  x: number;
  y: number;
}

/** Returns `count` cells, beginning at (x, y), each one step further. */
const cellsInLine = (x: number, y: number, stepX: number, stepY: number, count: number): Point[] =>
  Array.from({ length: count }, (_, step) => ({ x: x + step * stepX, y: y + step * stepY }));

/** The cell of each position in the grid of 15 x 15 cells, as the green player sees it. Entry 0 is position 1. */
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

/** The start cells of the four colours. */
const coloredSafeZones = [1, 14, 27, 40];
/** The cells with a star. */
const extraSafeZones = [9, 22, 35, 48];

/** The positions of the ring where no pawn can be captured. */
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

/** Advances a position within the group from `first` to `last`. After the last one, the first one follows. */
function advanceWithin(first: number, last: number, position: number, steps: number) {
  const size = last - first + 1;
  return first + ((position - first + steps) % size);
}

/** Returns the position on the screen of a player of this colour, who sees the board rotated. */
export function pawnIdConversonAccordingToUser(colour: HOME_COLOUR, position: number): number {
  // Green is colour 1: four quarter turns, which change nothing. The same applies while the colour is unknown (0).
  const quarterTurns = 5 - (colour || HOME_COLOUR.GREEN);
  if (position <= 52) return advanceWithin(1, 52, position, 13 * quarterTurns);
  if (position <= 72) return advanceWithin(53, 72, position, 5 * quarterTurns);
  return advanceWithin(73, 76, position, quarterTurns);
}

// Some messages contain a point instead of a position. Its origin is the centre of the board, y points upwards, and one
// cell is about 0.92 wide.

/** The server's coordinate of a cell that is 0, 1, 2 … cells from the centre. For 1 the server uses two values. */
const COORDINATES_BY_DISTANCE = [[0], [0.92, 0.95], [1.81], [2.73], [3.65], [4.57], [5.5], [6.42]];

/** What points are rounded to. Of two equally close coordinates, as for -0.46, the first is taken. */
const KNOWN_COORDINATES = [
  -6.42, -5.5, -4.57, -3.65, -2.73, -1.81, -0.92, -0.95, 0, 0.95, 0.92, 1.81, 2.73, 3.65, 4.57, 5.5, 6.42,
];

const pointKey = (x: number, y: number) => `${x.toFixed(2)}:${y.toFixed(2)}`;

const coordinatesAt = (cellsFromCentre: number) =>
  (COORDINATES_BY_DISTANCE[Math.abs(cellsFromCentre)] ?? []).map((distance) =>
    cellsFromCentre < 0 ? -distance : distance,
  );

/** The positions by the server's points, such as "0.92:-5.50". */
export const REVERSE_MAP: Readonly<Record<string, number>> = Object.fromEntries(
  pathCoordinates.flatMap(({ x, y }, index) =>
    coordinatesAt(x - 7).flatMap((serverX) =>
      coordinatesAt(7 - y).map((serverY) => [pointKey(serverX, serverY), index + 1]),
    ),
  ),
);

const roundToKnown = (value: number) =>
  KNOWN_COORDINATES.reduce((best, known) => (Math.abs(known - value) < Math.abs(best - value) ? known : best));

/** Returns the position at one of the server's points, or undefined if the pawns' path doesn't touch that cell. */
export const getNormalizeId = (x: number, y: number): number | undefined =>
  REVERSE_MAP[pointKey(roundToKnown(x), roundToKnown(y))];
