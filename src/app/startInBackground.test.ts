import { gameTableSetting } from '@/src/core/gameSetting';
import { getRequest } from '@/src/network/httpRequest';
import { startInBackground } from './startInBackground';

jest.mock('@/device/onReconnect', () => ({ onReconnect: () => () => {} }));
jest.mock('@/src/network/httpRequest', () => ({ getRequest: jest.fn() }));
jest.mock('./allRoutes', () => ({ HomeScreenDrawer: { preload() {} } }));

test('the settings file is requested again if it fails to load', async () => {
  jest.useFakeTimers();
  const data = { common: { gameTable: { uploadLogs: false } } };
  jest
    .mocked(getRequest)
    .mockResolvedValueOnce({ isError: true, message: 'Network Error' })
    .mockResolvedValueOnce({ isError: false, data });
  startInBackground();
  await jest.advanceTimersByTimeAsync(5_000);
  expect(gameTableSetting('uploadLogs')).toBe(false);
});
