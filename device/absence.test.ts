import { turnApp } from '@/jest/turnApp';
import { forgetAbsence, wasAwaySince } from './absence';

const HOUR_MS = 3_600_000;

test.each([
  ['a short look elsewhere', 5_000, () => {}, () => {}, false],
  ['a long one', 15_000, () => {}, () => {}, true],
  ['a long one in which the player has answered', 15_000, forgetAbsence, () => {}, false],
  [
    'a long one that went on for long after the answer',
    0,
    () => {
      forgetAbsence();
      jest.advanceTimersByTime(15_000);
    },
    () => {},
    true,
  ],
  ['a long one after which the player has answered', 15_000, () => {}, forgetAbsence, false],
  ['a clock that was set back later', 15_000, () => {}, () => jest.setSystemTime(Date.now() - HOUR_MS), false],
])('after %s', (_, awayMs, meanwhile, afterwards, wasAway) => {
  jest.useFakeTimers();
  const pressedAt = Date.now();
  turnApp('background');
  jest.advanceTimersByTime(awayMs);
  meanwhile();
  turnApp('active');
  afterwards();
  expect(wasAwaySince(Math.min(pressedAt, Date.now()))).toBe(wasAway);
});
