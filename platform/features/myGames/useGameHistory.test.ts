import { type KnownGames, withPage } from './useGameHistory';

const games = (...ids: number[]) => ids.map((id) => ({ id: String(id) }));
const known: KnownGames = { games: games(9, 8, 7), isEnd: true };

test.each([
  ['the first page', { games: [], isEnd: false }, games(9, 8), true, games(9, 8)],
  ['the first page again keeps the older games', known, games(9, 8), true, games(9, 8, 7)],
  ['a corrected result counts', known, [{ id: '9', haswon: true }], true, [{ id: '9', haswon: true }, ...games(8, 7)]],
  ['newer games come before the known ones', known, games(11, 10, 9), true, games(11, 10, 9, 8, 7)],
  ['a page of newer games alone begins the list anew', known, games(11, 10), true, games(11, 10)],
  ['an older page counts once', known, games(7, 6), false, games(9, 8, 7, 6)],
])('%s', (_what, before, page, isFirst, after) => {
  expect(withPage(before, { games: page, isLast: false }, isFirst).games).toEqual(after);
});

test('where the known games end, nothing is asked for again', () => {
  const isEndAfter = (...ids: number[]) => withPage(known, { games: games(...ids), isLast: false }, true).isEnd;
  expect([isEndAfter(9, 8, 7), isEndAfter(10, 9), isEndAfter(11, 10)]).toEqual([true, true, false]);
});
