import { act, render, screen } from '@testing-library/react-native';
import { TimeSyncUtil } from '@/src/network/TimeSyncUtil';
import { SimpleCountDown } from './SimpleCountDown';

test("a countdown that seemed to be over runs again once the device's clock is corrected", () => {
  jest.useFakeTimers();
  const now = Date.now();
  render(<SimpleCountDown endTime={now - 120_000} />);
  screen.getByText('Starts in 00 m 00 sec');
  // A ping shows that the clock is five minutes fast.
  act(() => TimeSyncUtil.syncClientTime(0, now, now - 300_000));
  act(() => jest.advanceTimersByTime(10_000));
  screen.getByText('Starts in 02 m 50 sec');
});
