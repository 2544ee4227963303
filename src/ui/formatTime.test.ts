import { formatTime } from './formatTime';

test.each([
  [125.7, 'mm:ss', '02:05'],
  [3725, 'mm:ss', '62:05'], // more than an hour must not look like two minutes
  [42, undefined, '42'],
])('formats %d seconds by %s as %s', (seconds, pattern, text) => expect(formatTime(seconds, pattern)).toBe(text));
