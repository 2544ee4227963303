import { availableFilters, tilesOfFilter, tilesOfVariant, variantIndexOfLink } from './battleFilters';

const tile = (gameID: number, numberOfPlayers: number) => ({ gameID, numberOfPlayers });
const [FAST_A, FAST_B, CLASSIC_A, CLASSIC_B, OTHER_GAME] = [300, 303, 229, 228, 999] as const;
const tiles = [tile(FAST_A, 2), tile(FAST_B, 2), tile(CLASSIC_A, 2), tile(CLASSIC_B, 4), tile(OTHER_GAME, 2)];

test.each([
  // The name in the link, the ids of the listed battles' games, and the number of filters.
  ['', [FAST_A, FAST_B, CLASSIC_A, CLASSIC_B, OTHER_GAME], 3],
  // Only tables for two players, so there is nothing to filter.
  ['FAST', [FAST_A, FAST_B], 1],
  ['CLASSIC', [CLASSIC_A, CLASSIC_B], 3],
])('a link to "%s" selects the matching battles and filters', (name, gameIds, filterCount) => {
  const shown = tilesOfVariant(tiles, variantIndexOfLink(name));
  expect(shown.map(({ gameID }) => gameID)).toEqual(gameIds);
  expect(availableFilters(shown)).toHaveLength(filterCount);
});

test.each([
  { filter: 'All', index: 0, count: 5 },
  { filter: 'two players', index: 1, count: 4 },
  { filter: 'four players', index: 2, count: 1 },
])('the filter "$filter" shows $count battles', ({ index, count }) => {
  expect(tilesOfFilter(tiles, index)).toHaveLength(count);
});
