import { onLongAbsence } from './longAbsence';

let mockSetAppState: (state: string) => void;
jest.mock('./appState', () => ({
  onAppState: (listener: typeof mockSetAppState) => {
    mockSetAppState = listener;
  },
}));

test.each([
  ['reading a message', 20_000, 0],
  ['overnight', 8 * 3_600_000, 1],
])('only a long absence is reported: %s (%s ms)', (_reason, awayMs, expectedCalls) => {
  jest.useFakeTimers();
  const listener = jest.fn();
  onLongAbsence(listener);
  // On iOS the app first becomes inactive. The absence is counted from then on.
  mockSetAppState('inactive');
  jest.advanceTimersByTime(awayMs / 2);
  mockSetAppState('background');
  jest.advanceTimersByTime(awayMs / 2);
  mockSetAppState('active');
  // A repeated event must not report the same absence again.
  mockSetAppState('active');
  expect(listener).toHaveBeenCalledTimes(expectedCalls);
});
