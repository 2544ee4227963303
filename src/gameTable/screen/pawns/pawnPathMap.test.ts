import { absolutePositions, mapIdToCoordinates, pawnIdConversonAccordingToUser } from '../../engine/boardGeometry';
import { pawnPathMap, ROUTES } from './pawnPathMap';
import { interpolateXYForPawnMovement } from './walkCurves';

test.each([
  ['the ring is closed', '50_3', [50, 51, 52, 1, 2, 3]],
  ['a colour turns into its own home stretch', '49_54', [49, 50, 51, 53, 54]],
  ['other colours pass that home stretch', '49_52', [49, 50, 51, 52]],
  ['the second colour turns after its 51 cells', '12_59', [12, 58, 59]],
  ['the last cell is the centre', '66_75', [66, 67, 75]],
])('%s: %s', (_, key, path) => expect(pawnPathMap[key]).toEqual(path));

test('no walk is longer than the highest roll, or goes backwards', () => {
  expect(pawnPathMap['1_8']).toBeUndefined();
  expect(pawnPathMap['5_1']).toBeUndefined();
});

test('a colour keeps to its route however the board is rotated', () => {
  for (const colour of [1, 2, 3, 4]) {
    // The player's own route on the server's board, which is the board as green sees it.
    const route = ROUTES[colour - 1] ?? [];
    expect(route.map((position) => pawnIdConversonAccordingToUser(colour, position))).toEqual(ROUTES[0]);
  }
});

test('each hop leads to the next cell and peaks half-way', () => {
  const { input, x, y, trailX } = interpolateXYForPawnMovement(absolutePositions(10), [49, 50, 51, 53]);
  const { x: column, y: row } = mapIdToCoordinates(51);
  expect(input).toHaveLength(1 + 4 * 3);
  const landing = input.indexOf(2);
  expect([x[landing], y[landing]]).toEqual([column * 10, row * 10]);
  expect(Math.min(...y.slice(landing, landing + 5))).toBe(y[landing + 2]);
  expect(trailX[landing]).toBe(mapIdToCoordinates(50).x * 10);
});
