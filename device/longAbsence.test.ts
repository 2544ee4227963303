import { onLongAbsence } from './longAbsence';

const mockSay = jest.fn();
jest.mock('./appState', () => ({
  onAppState: (listener: (state: string) => void) => mockSay.mockImplementation(listener),
}));

test.each([
  ['a look at a message', 20_000, 0],
  ['a night', 8 * 3_600_000, 1],
])('after %s the app has been away long: %s', (_what, awayMs, times) => {
  jest.useFakeTimers();
  const listener = jest.fn();
  onLongAbsence(listener);
  mockSay('inactive');
  jest.advanceTimersByTime(awayMs / 2);
  mockSay('background');
  jest.advanceTimersByTime(awayMs / 2);
  mockSay('active');
  mockSay('active');
  expect(listener).toHaveBeenCalledTimes(times);
});
