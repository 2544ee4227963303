import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';
import { setAppState } from '@/jest/setAppState';
import { allowScreenOff, keepScreenOn } from './wakeLock';

jest.mock('expo-keep-awake', () => ({
  activateKeepAwakeAsync: jest.fn(async () => {}),
  deactivateKeepAwake: jest.fn(async () => {}),
}));

test('the screen is kept on again after each return to the app, until the match allows it to turn off', async () => {
  const activate = jest.mocked(activateKeepAwakeAsync);
  activate.mockRejectedValueOnce(new Error('The tab is hidden'));
  await keepScreenOn('match');
  setAppState('background');
  expect(activate).toHaveBeenCalledTimes(1);
  setAppState('active');
  expect(activate).toHaveBeenCalledTimes(2);
  await allowScreenOff('match');
  setAppState('background');
  setAppState('active');
  expect(activate).toHaveBeenCalledTimes(2);
  expect(deactivateKeepAwake).toHaveBeenCalled();
});
