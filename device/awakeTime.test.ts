import { AppState } from 'react-native';
import { foregroundTimeout } from './awakeTime';

test('foregroundTimeout only counts time while the app is in the foreground', async () => {
  jest.useFakeTimers();
  const action = jest.fn();
  foregroundTimeout(action, 2_000);
  await jest.advanceTimersByTimeAsync(1_900);
  AppState.currentState = 'background';
  await jest.advanceTimersByTimeAsync(60_000);
  expect(action).not.toHaveBeenCalled();
  AppState.currentState = 'active';
  await jest.advanceTimersByTimeAsync(500);
  expect(action).toHaveBeenCalledTimes(1);
});
