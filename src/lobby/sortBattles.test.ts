import { CASH_GAME_SORT_STATE, sortBattles } from './sortBattles';

const battles = [
  { entryValue: 10, winnerPrizeAmount: 18 },
  { entryValue: 50, winnerPrizeAmount: 90 },
  { entryValue: 10, winnerPrizeAmount: 17 },
];

test.each([
  [CASH_GAME_SORT_STATE.NONE, [18, 90, 17]],
  [CASH_GAME_SORT_STATE.ASCENDING, [17, 18, 90]],
  [CASH_GAME_SORT_STATE.DESCENDING, [90, 18, 17]],
])('battles are listed in sort order %s', (sort, prizes) => {
  expect(sortBattles(battles, sort).map(({ winnerPrizeAmount }) => winnerPrizeAmount)).toEqual(prizes);
});
