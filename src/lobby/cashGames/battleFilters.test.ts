import { filtered, offeredFilters, ofVariant, variantOfLink } from './battleFilters';

const tile = (gameID: number, numberOfPlayers: number) => ({ gameID, numberOfPlayers });
const tiles = [tile(300, 2), tile(303, 2), tile(229, 2), tile(228, 4), tile(999, 2)];

test.each([
  ['', [300, 303, 229, 228, 999], 3],
  // Only tables for two players, so there is nothing to filter.
  ['FAST', [300, 303], 1],
  ['CLASSIC', [229, 228], 3],
])('a link to "%s" selects the matching battles and filters', (name, gameIds, filters) => {
  const shown = ofVariant(tiles, variantOfLink(name));
  expect(shown.map(({ gameID }) => gameID)).toEqual(gameIds);
  expect(offeredFilters(shown)).toHaveLength(filters);
});

test.each([
  [0, 5],
  [1, 4],
  [2, 1],
])('filter %i shows %i battles', (filter, count) => {
  expect(filtered(tiles, filter)).toHaveLength(count);
});
