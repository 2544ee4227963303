import { turnApp } from '@/jest/turnApp';
import { resetAbsence, wasAwaySince } from './absence';

const HOUR_MS = 3_600_000;

test.each([
  ['a short absence', 5_000, () => {}, () => {}, false],
  ['a long absence', 15_000, () => {}, () => {}, true],
  ['a long absence with an answer during it', 15_000, resetAbsence, () => {}, false],
  [
    'a long absence that continued long after an answer',
    0,
    () => {
      resetAbsence();
      jest.advanceTimersByTime(15_000);
    },
    () => {},
    true,
  ],
  ['a long absence with an answer after it', 15_000, () => {}, resetAbsence, false],
  ['a clock that was set back afterwards', 15_000, () => {}, () => jest.setSystemTime(Date.now() - HOUR_MS), false],
])('tells whether the player was away for long since a press: %s', (_, awayMs, meanwhile, afterwards, wasAway) => {
  jest.useFakeTimers();
  const pressedAt = Date.now();
  turnApp('background');
  jest.advanceTimersByTime(awayMs);
  meanwhile();
  turnApp('active');
  afterwards();
  expect(wasAwaySince(Math.min(pressedAt, Date.now()))).toBe(wasAway);
});
