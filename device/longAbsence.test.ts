import { onLongAbsence } from './longAbsence';

const mockSetAppState = jest.fn();
jest.mock('./appState', () => ({
  onAppState: (listener: (state: string) => void) => mockSetAppState.mockImplementation(listener),
}));

test.each([
  ['reading a message', 20_000, 0],
  ['overnight', 8 * 3_600_000, 1],
])('only a long absence is reported: %s (%s ms)', (_reason, awayMs, expectedCalls) => {
  jest.useFakeTimers();
  const listener = jest.fn();
  onLongAbsence(listener);
  mockSetAppState('inactive');
  jest.advanceTimersByTime(awayMs / 2);
  mockSetAppState('background');
  jest.advanceTimersByTime(awayMs / 2);
  mockSetAppState('active');
  mockSetAppState('active');
  expect(listener).toHaveBeenCalledTimes(expectedCalls);
});
