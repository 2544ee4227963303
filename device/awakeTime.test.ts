import { AppState } from 'react-native';
import { frontTimeout } from './awakeTime';

test('what the player is meant to see counts its time only while the app is in front', async () => {
  jest.useFakeTimers();
  const action = jest.fn();
  frontTimeout(action, 2_000);
  await jest.advanceTimersByTimeAsync(1_900);
  AppState.currentState = 'background';
  await jest.advanceTimersByTimeAsync(60_000);
  expect(action).not.toHaveBeenCalled();
  AppState.currentState = 'active';
  await jest.advanceTimersByTimeAsync(500);
  expect(action).toHaveBeenCalledTimes(1);
});
