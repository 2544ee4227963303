import { type KnownGames, withPage } from './useGameHistory';

const games = (...ids: number[]) => ids.map((id) => ({ id: String(id) }));
const known: KnownGames = { games: games(9, 8, 7), isEnd: true };

test.each([
  ['the first page', { games: [], isEnd: false }, games(9, 8), true, games(9, 8)],
  ['the first page again keeps the older games', known, games(9, 8), true, games(9, 8, 7)],
  ['a newer game begins the list anew', known, games(10, 9), true, games(10, 9)],
  ['an older page counts once', known, games(7, 6), false, games(9, 8, 7, 6)],
])('%s', (_what, before, page, isFirst, after) => {
  expect(withPage(before, { games: page, isLast: false }, isFirst).games).toEqual(after);
});
