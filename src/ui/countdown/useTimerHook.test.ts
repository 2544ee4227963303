import { act, renderHook } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { TimeSyncUtil } from '@/src/network/TimeSyncUtil';
import { useTimerHook } from './useTimerHook';

beforeEach(() => {
  jest.useFakeTimers();
  TimeSyncUtil.serverClientTimeDiff = 90_000;
});
afterEach(() => {
  TimeSyncUtil.serverClientTimeDiff = 0;
});

const pass = (ms: number) => act(async () => void (await jest.advanceTimersByTimeAsync(ms)));

test('counts down to an end in server time, and keeps reporting that it is over', async () => {
  const onChange = jest.fn();
  const onFinish = jest.fn();
  const gameTimerEndTs = TimeSyncUtil.getCurrentTime() + 2001;
  const { result } = renderHook(() => useTimerHook({ gameTimerEndTs, onChange, onFinish }));
  expect(result.current.until).toBe(3);
  await pass(2000);
  expect(result.current.until).toBe(1);
  expect(onChange.mock.calls).toEqual([[2], [1]]);
  await pass(2000);
  expect(result.current.until).toBe(0);
  expect(onFinish).toHaveBeenCalledTimes(2);
});

test('a pause delays the end, unless a new end is set on resuming', async () => {
  const start = { pauseTimer: false, gameTimerEndTs: TimeSyncUtil.getCurrentTime() + 60_000 };
  const { result, rerender } = renderHook(useTimerHook, { initialProps: start });
  await pass(10_000);
  rerender({ ...start, pauseTimer: true });
  await pass(5000);
  expect(result.current.until).toBe(50);
  rerender(start);
  expect(result.current.until).toBe(50);

  rerender({ ...start, pauseTimer: true });
  await pass(5000);
  rerender({ pauseTimer: false, gameTimerEndTs: TimeSyncUtil.getCurrentTime() + 30_000 });
  expect(result.current.until).toBe(30);
  await pass(1000);
  expect(result.current.until).toBe(29);
});

test('shows the right time immediately after a return to the app', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  const { result } = renderHook(() => useTimerHook({ countDownTime: 300 }));
  jest.setSystemTime(Date.now() + 120_000);
  act(() => {
    for (const [, listener] of listen.mock.calls) listener('active');
  });
  expect(result.current.until).toBe(180);
});

test("when the phone's clock is corrected, the time to an end is recalculated, and a duration stays the same", () => {
  const gameTimerEndTs = TimeSyncUtil.getCurrentTime() + 90_000;
  const toEnd = renderHook(() => useTimerHook({ gameTimerEndTs }));
  const ofLength = renderHook(() => useTimerHook({ countDownTime: 60 }));
  act(() => {
    const now = Date.now();
    TimeSyncUtil.syncClientTime(0, now, now + TimeSyncUtil.serverClientTimeDiff + 30_000);
  });
  expect([toEnd.result.current.until, ofLength.result.current.until]).toEqual([60, 60]);
});

test('a small correction of the clock does not move a paused countdown', () => {
  const gameTimerEndTs = TimeSyncUtil.getCurrentTime() + 30_010;
  const { result } = renderHook(() => useTimerHook({ gameTimerEndTs, pauseTimer: true }));
  expect(result.current.until).toBe(31);
  act(() => {
    const now = Date.now();
    TimeSyncUtil.onForeground();
    TimeSyncUtil.syncClientTime(0, now, now + TimeSyncUtil.serverClientTimeDiff + 20);
  });
  expect(result.current.until).toBe(31);
});
