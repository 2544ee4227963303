import { setAppState } from '@/jest/setAppState';
import { resetAbsence, wasAwayLongSince } from './absence';

const HOUR_MS = 3_600_000;

const leaveApp = () => setAppState('background');
const returnToApp = () => setAppState('active');
const wait = (ms: number) => () => void jest.advanceTimersByTime(ms);
const answerDialog = resetAbsence;
const setClockBack = () => void jest.setSystemTime(Date.now() - HOUR_MS);

test.each([
  ['a short absence does not count', [leaveApp, wait(5_000), returnToApp], false],
  ['a long absence counts', [leaveApp, wait(15_000), returnToApp], true],
  ['an answer given during a long absence ends it', [leaveApp, wait(15_000), answerDialog, returnToApp], false],
  ['a long absence after an answer counts', [leaveApp, answerDialog, wait(15_000), returnToApp], true],
  ['an answer after a long absence cancels it', [leaveApp, wait(15_000), returnToApp, answerDialog], false],
  ['a return in the future does not count', [leaveApp, wait(15_000), returnToApp, setClockBack], false],
])('whether the player was away for long since a tap: %s', (_, steps, wasAway) => {
  jest.useFakeTimers();
  const startedAt = Date.now();
  for (const step of steps) step();
  // Once the clock has been set back, the next tap is earlier than the start of this test.
  const pressedAt = Math.min(startedAt, Date.now());
  expect(wasAwayLongSince(pressedAt)).toBe(wasAway);
});
