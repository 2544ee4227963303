import { monthsBefore } from './indianTime';

test.each([
  // February has no 31st.
  ['2026-03-31T12:00+05:30', 1, '2026-02-28T12:00+05:30'],
  // In UTC, this is still the last day of February.
  ['2026-03-01T01:00+05:30', 1, '2026-02-01T01:00+05:30'],
  // Only the later year is a leap year.
  ['2028-02-29T12:00+05:30', 12, '2027-02-28T12:00+05:30'],
])('%s minus %p months is %s', (time, months, earlier) => {
  expect(monthsBefore(Date.parse(time), months)).toBe(Date.parse(earlier));
});
