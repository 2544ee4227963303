import { choicesOf, clampDay } from './dayChoices';

const EARLIEST = { year: 1990, month: 3, day: 10 };
const LATEST = { year: 2024, month: 5, day: 20 };

test.each([
  ['29 February in another year', [2023, 2, 29], [2023, 2, 28]],
  ['a date before the earliest month', [1990, 1, 31], [1990, 3, 31]],
  ['a date before the earliest year', [1980, 3, 2], [1990, 3, 10]],
  ['a date after the latest month', [2024, 12, 25], [2024, 5, 20]],
  ['a date within the bounds', [2000, 2, 29], [2000, 2, 29]],
])('changes year, month and day only as far as necessary for %s', (_what, [year = 0, month = 0, day = 0], expected) => {
  expect(Object.values(clampDay({ year, month, day }, EARLIEST, LATEST))).toEqual(expected);
});

test('the first and the last month offer only the days within the bounds', () => {
  expect(choicesOf({ ...EARLIEST, day: 1 }, EARLIEST, LATEST).day[0]).toBe(10);
  expect(choicesOf({ ...LATEST, day: 1 }, EARLIEST, LATEST).day.at(-1)).toBe(20);
});
