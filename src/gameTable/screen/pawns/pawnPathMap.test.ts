/*
 * Checks the table of walks and the curves drawn from such paths against the board's geometry.
 * Routes are in screen cells, so the tests also tie them to the conversion from the server's
 * numbering.
 */
import { absolutePositions, mapIdToCoordinates, pawnIdConversonAccordingToUser } from '../../engine/boardGeometry';
import { pawnPathMap, ROUTES } from './pawnPathMap';
import { interpolateXYForPawnMovement } from './walkCurves';

const CELL_WIDTH = 10;
const POINTS_PER_HOP = 4;

// Keys are `from_to`. Routes that share a stretch of the ring produce the same key with the same
// path, so overwriting does no harm.
test.each([
  ['after cell 52, the ring continues with cell 1', '50_3', [50, 51, 52, 1, 2, 3]],
  ['a colour turns into its own home stretch', '49_54', [49, 50, 51, 53, 54]],
  ['other colours pass that home stretch', '49_52', [49, 50, 51, 52]],
  ['the second colour turns into its home stretch after cell 12', '12_59', [12, 58, 59]],
  ['a route ends in the centre', '66_75', [66, 67, 75]],
])('%s: %s', (_, key, path) => expect(pawnPathMap[key]).toEqual(path));

test('there are no walks of more than six cells, or backwards', () => {
  expect(pawnPathMap['1_8']).toBeUndefined();
  expect(pawnPathMap['5_1']).toBeUndefined();
});

test('every player sees their own route begin at the bottom left', () => {
  for (const colour of [1, 2, 3, 4]) {
    // The server numbers all positions as the green player sees them, whose colour is 1.
    const routeOnServer = ROUTES[colour - 1] ?? [];
    // For colour 2, server position 14 has to become cell 1, and so on through all 57 cells in
    // order.
    expect(routeOnServer.map((position) => pawnIdConversonAccordingToUser(colour, position))).toEqual(ROUTES[0]);
  }
});

test('each hop leads to the next cell and peaks half-way', () => {
  const path = [49, 50, 51, 53];
  const { input, x, y, trailX } = interpolateXYForPawnMovement(absolutePositions(CELL_WIDTH), path);
  expect(input).toHaveLength(1 + POINTS_PER_HOP * 3);

  const { x: column, y: row } = mapIdToCoordinates(51);
  // `input` counts hops, so the value 2 marks the arrival at `path[2]`, cell 51.
  const secondLanding = input.indexOf(2);
  expect([x[secondLanding], y[secondLanding]]).toEqual([column * CELL_WIDTH, row * CELL_WIDTH]);
  // The trail stays on the cell where the hop began.
  expect(trailX[secondLanding]).toBe(mapIdToCoordinates(50).x * CELL_WIDTH);

  // Five samples cover the hop from 51 to 53 with both ends. Since y grows downwards, the peak is
  // the smallest value, at index 2.
  const thirdHop = y.slice(secondLanding, secondLanding + POINTS_PER_HOP + 1);
  expect(Math.min(...thirdHop)).toBe(thirdHop[POINTS_PER_HOP / 2]);
});
