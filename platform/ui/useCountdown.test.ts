import { act, renderHook } from '@testing-library/react-native';
import { useCountdown } from './useCountdown';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a countdown has ended when the app returns from a long suspension', async () => {
  const { result } = await renderHook(() => useCountdown(30));
  await act(() => jest.advanceTimersByTime(3_000));
  expect(result.current[0]).toBe(27);
  jest.setSystemTime(Date.now() + 600_000);
  await act(() => jest.advanceTimersByTime(1_000));
  expect(result.current[0]).toBe(0);
  await act(() => result.current[1]());
  await act(() => jest.advanceTimersByTime(1_000));
  expect(result.current[0]).toBe(29);
});
