import { countDownParts, getDynamicType } from './timeLeft';

const HOUR = 3600;
const DAY = 24 * HOUR;

test.each([
  [HOUR + 5 * 60 + 9, 'HMS', ':', '01:05:09'],
  [65, 'MS', ':', '01:05'],
  [90 * 60, 'MS', ':', '90:00'],
  [26 * HOUR, 'HMS', ':', '26:00:00'],
  // "SM" is not a typo: the order of the letters doesn't matter.
  [5 * 60 + 9, 'SM', undefined, '05m 09s'],
  [2 * DAY + 7 * HOUR + 59, 'DH', undefined, '02d 07h'],
  [10, 'S', undefined, '10s'],
])('formats %i seconds with the units %s', (seconds, type, separator, text) => {
  expect(countDownParts(seconds, type, separator).join(separator === undefined ? ' ' : '')).toBe(text);
});

test('a dynamic countdown uses smaller units towards its end, and larger ones again when time is added', () => {
  const textOf = (seconds: number) => countDownParts(seconds, getDynamicType(seconds, 'DH')).join(' ');
  expect([DAY + 1800, DAY - 60, HOUR - 1, 2 * DAY].map(textOf)).toEqual(['01d 00h', '23h 59m', '59m 59s', '02d 00h']);
});
