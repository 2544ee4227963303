import { availableFilters, tilesOfFilter, tilesOfVariant, variantIndexOfLink } from './battleFilters';

const tile = (gameID: number, numberOfPlayers: number) => ({ gameID, numberOfPlayers });
const tiles = [tile(300, 2), tile(303, 2), tile(229, 2), tile(228, 4), tile(999, 2)];

test.each([
  // The name in the link, the ids of the listed battles' games, and the number of filters.
  ['', [300, 303, 229, 228, 999], 3],
  // Only tables for two players, so there is nothing to filter.
  ['FAST', [300, 303], 1],
  ['CLASSIC', [229, 228], 3],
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
