/*
 * Sets the clock to a chosen moment, asks each entry of `DATE_RANGE` for its period, and compares
 * both ends with whole days in India. The moments lie near midnight or at the end of a month,
 * where a mix-up of time zones or month lengths would show. The other tests cover the conversion
 * from day to moment and back, and the texts.
 */
import { calendarDay, DATE_RANGE, endOfDay, getCalendarDate, getDateText, startOfDay } from './dateRanges';

// A faked clock would otherwise stay in place for the tests that follow.
afterEach(() => void jest.useRealTimers());

const INDIA_OFFSET_MS = 5.5 * 3_600_000;
/**
 * Moves the moment by the offset and then reads it as UTC: 2025-01-02T18:30Z gives
 * "2025-01-03T00:00:00". The slice cuts off the milliseconds and the "Z".
 */
const timeInIndia = (moment: Date) => new Date(moment.getTime() + INDIA_OFFSET_MS).toISOString().slice(0, 19);
/**
 * The clock must be set before `getPeriod` is called, because that is when the period is
 * calculated.
 */
const periodsAt = (now: string) => {
  jest.useFakeTimers({ now: new Date(now) });
  return DATE_RANGE.map(({ title, getPeriod }) => {
    const { start, end } = getPeriod();
    return [title, timeInIndia(start), timeInIndia(end)];
  });
};

test.each([
  // In UTC, it is still 2 January.
  [
    '2025-01-03T00:10:00+05:30',
    [
      ['Today', '2025-01-03', '2025-01-03'],
      ['Last 7 Days', '2024-12-28', '2025-01-03'],
      ['This Month', '2025-01-01', '2025-01-03'],
      ['Last Month', '2024-12-01', '2024-12-31'],
      ['Last 3 Months', '2024-10-01', '2024-12-31'],
    ],
  ],
  // A month ago, there was no 31st.
  [
    '2024-03-31T23:50:00+05:30',
    [
      ['Today', '2024-03-31', '2024-03-31'],
      ['Last 7 Days', '2024-03-25', '2024-03-31'],
      ['This Month', '2024-03-01', '2024-03-31'],
      ['Last Month', '2024-02-01', '2024-02-29'],
      ['Last 3 Months', '2023-12-01', '2024-02-29'],
    ],
  ],
])('the suggested periods at %s are whole days in India', (now, expected) => {
  expect(periodsAt(now)).toEqual(expected.map(([title, from, to]) => [title, `${from}T00:00:00`, `${to}T23:59:59`]));
});

// The start of 5 January in India is 18:30 UTC on 4 January, so `calendarDay` has to add the
// offset to get the 5th again.
test('the start and the end of a day in India are converted back to the same day', () => {
  const day = new Date(2024, 0, 5);
  expect([startOfDay(day), endOfDay(day)].map(calendarDay)).toEqual([day, day]);
});

test("formats times, and the server's dates", () => {
  expect(getDateText(new Date(2024, 2, 3, 14, 5).getTime())).toBe("02:05PM 3 Mar '24");
  // The year has one digit until 2009.
  expect(getDateText(new Date(2005, 5, 3, 0, 30).getTime())).toBe("12:30AM 3 June '5");
  expect(['1990-09-05T00:00:00+05:30', '1990-09-05', ''].map(getCalendarDate)).toEqual([
    '05 Sept 1990',
    '05 Sept 1990',
    '',
  ]);
});
