import { WorldClock } from './clock';

const YEAR_MS = 366 * 24 * 3_600_000;

test('an alarm beyond the longest possible timer delay still goes off on time', () => {
  jest.useFakeTimers();
  const wait = jest.spyOn(global, 'setTimeout');
  const clock = new WorldClock();
  const ring = jest.fn();
  clock.at(clock.now() + YEAR_MS, ring);
  jest.advanceTimersByTime(100);
  expect(wait).toHaveBeenCalledTimes(1);
  clock.move(YEAR_MS);
  jest.advanceTimersByTime(1);
  expect(ring).toHaveBeenCalledTimes(1);
});
