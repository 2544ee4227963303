import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';
import { turnApp } from '@/jest/turnApp';
import { keepScreenOn, releaseScreen } from './wakeLock';

jest.mock('expo-keep-awake', () => ({
  activateKeepAwakeAsync: jest.fn(async () => {}),
  deactivateKeepAwake: jest.fn(async () => {}),
}));

test('the screen stays on after every return, until it is let go', async () => {
  const asked = jest.mocked(activateKeepAwakeAsync);
  asked.mockRejectedValueOnce(new Error('The tab is hidden'));
  await keepScreenOn('match');
  turnApp('background');
  expect(asked).toHaveBeenCalledTimes(1);
  turnApp('active');
  expect(asked).toHaveBeenCalledTimes(2);
  await releaseScreen('match');
  turnApp('background');
  turnApp('active');
  expect(asked).toHaveBeenCalledTimes(2);
  expect(deactivateKeepAwake).toHaveBeenCalled();
});
