import { act, renderHook } from '@testing-library/react-native';
import { useCountdown } from './useCountdown';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a countdown has ended when the app returns from a long suspension, and can be restarted', async () => {
  const { result } = await renderHook(() => {
    const [secondsLeft, restart] = useCountdown(30);
    return { secondsLeft, restart };
  });
  await act(() => jest.advanceTimersByTime(3_000));
  expect(result.current.secondsLeft).toBe(27);
  jest.setSystemTime(Date.now() + 600_000);
  await act(() => jest.advanceTimersByTime(1_000));
  expect(result.current.secondsLeft).toBe(0);
  await act(() => result.current.restart());
  await act(() => jest.advanceTimersByTime(1_000));
  expect(result.current.secondsLeft).toBe(29);
});
