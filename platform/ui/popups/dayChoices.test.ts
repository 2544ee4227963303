import { choicesOf, clampDay } from './dayChoices';

const EARLIEST = { year: 1990, month: 3, day: 10 };
const LATEST = { year: 2024, month: 5, day: 20 };

test.each([
  ['29 February in another year', [2023, 2, 29], [2023, 2, 28]],
  ['a day before the first one', [1990, 1, 31], [1990, 3, 31]],
  ['a year before the first one', [1980, 3, 2], [1990, 3, 10]],
  ['a day after the last one', [2024, 12, 25], [2024, 5, 20]],
  ['a day within the range', [2000, 2, 29], [2000, 2, 29]],
])('finds the nearest possible date for %s', (_what, [year = 0, month = 0, day = 0], expected) => {
  expect(Object.values(clampDay({ year, month, day }, EARLIEST, LATEST))).toEqual(expected);
});

test('the first and the last month offer only the days within the bounds', () => {
  expect(choicesOf({ ...EARLIEST, day: 1 }, EARLIEST, LATEST).day[0]).toBe(10);
  expect(choicesOf({ ...LATEST, day: 1 }, EARLIEST, LATEST).day.at(-1)).toBe(20);
});
