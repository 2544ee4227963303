import { type LoadedGames, mergePage } from './useGameHistory';

const FIRST_PAGE = true;
const LATER_PAGE = false;

/** Games by their IDs. A higher ID means a later game. */
const games = (...ids: number[]) => ids.map((id) => ({ id: String(id) }));
const loaded: LoadedGames = { games: games(9, 8, 7), isEnd: true };

test.each([
  ['the first page fills an empty list', { games: [], isEnd: false }, games(9, 8), FIRST_PAGE, games(9, 8)],
  ['reloading the first page keeps the older games', loaded, games(9, 8), FIRST_PAGE, games(9, 8, 7)],
  [
    'a corrected result replaces the old one',
    loaded,
    [{ id: '9', haswon: true }],
    FIRST_PAGE,
    [{ id: '9', haswon: true }, ...games(8, 7)],
  ],
  ['newer games are added before the loaded ones', loaded, games(11, 10, 9), FIRST_PAGE, games(11, 10, 9, 8, 7)],
  ['a page with only newer games starts a new list', loaded, games(11, 10), FIRST_PAGE, games(11, 10)],
  ['a game that is on two pages is listed once', loaded, games(7, 6), LATER_PAGE, games(9, 8, 7, 6)],
])('%s', (_what, before, page, isFirst, after) => {
  expect(mergePage(before, { games: page, isLast: false }, isFirst).games).toEqual(after);
});

test('after a reload, the end of the list is still known if the older games stay', () => {
  const isEndAfter = (...ids: number[]) => mergePage(loaded, { games: games(...ids), isLast: false }, FIRST_PAGE).isEnd;
  expect([isEndAfter(9, 8, 7), isEndAfter(10, 9), isEndAfter(11, 10)]).toEqual([true, true, false]);
});
