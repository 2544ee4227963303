import { HOME_COLOUR } from '@/protocol/tableValues';
import {
  getNormalizeId,
  mapIdToCoordinates,
  pathCoordinates,
  pawnIdConversonAccordingToUser,
  safeZonePoints,
} from './boardGeometry';

const { GREEN, YELLOW, BLUE, RED, NULL } = HOME_COLOUR;
/** 1 to 52 are the ring, 53 to 72 the colours' home stretches, and 73 to 76 the centre. */
const positions = pathCoordinates.map((_, index) => index + 1);

test('the board has 76 distinct positions, and its ring is closed', () => {
  expect(new Set(pathCoordinates.map(({ x, y }) => `${x},${y}`)).size).toBe(76);
  for (let position = 1; position <= 52; position += 1) {
    const here = mapIdToCoordinates(position);
    const next = mapIdToCoordinates((position % 52) + 1);
    // At the corners of the centre the ring continues diagonally.
    expect(Math.max(Math.abs(here.x - next.x), Math.abs(here.y - next.y))).toBe(1);
  }
});

test.each([GREEN, YELLOW, BLUE, RED])('colour %i sees the board rotated about its centre', (colour) => {
  for (const position of positions) {
    let { x, y } = mapIdToCoordinates(position);
    // A quarter turn for each colour after green, which is colour 1.
    for (let turned = 1; turned < colour; turned += 1) [x, y] = [y, 14 - x];
    expect(mapIdToCoordinates(pawnIdConversonAccordingToUser(colour, position))).toEqual({ x, y });
  }
});

test.each([
  [GREEN, 52, 52],
  [YELLOW, 14, 1],
  [YELLOW, 13, 52],
  [YELLOW, 53, 68],
  [YELLOW, 73, 76],
  [BLUE, 63, 53],
  [BLUE, 75, 73],
  [RED, 40, 1],
  [RED, 68, 53],
  // A player whose colour is not known yet sees the board like green.
  [NULL, 14, 14],
])('colour %i sees position %i at %i', (colour, position, shownAt) => {
  expect(pawnIdConversonAccordingToUser(colour, position)).toBe(shownAt);
});

test('safe cells stay safe however the board is rotated', () => {
  const rotated = safeZonePoints.safeZones.map((position) => pawnIdConversonAccordingToUser(YELLOW, position));
  expect(new Set(rotated)).toEqual(new Set(safeZonePoints.safeZones));
});

test.each([
  ['exact coordinates', -0.92, -5.5, 1],
  ['0.95 for a distance of one cell, as well as 0.92', -5.5, 0.95, 14],
  ['slightly different coordinates', 0.93, 5.49, 27],
  ['slightly different coordinates', 2.74, 0.93, 33],
  ['slightly different coordinates', -3.66, -0.93, 8],
  ['halfway between two cells', 0, -0.46, 73],
  ['beside the path', 3.65, 3.65, undefined],
])("%s: the server's point (%d, %d) is position %p", (_, x, y, position) => {
  expect(getNormalizeId(x, y)).toBe(position);
});
