import { AppUpdateType } from './inAppUpdate.types';
import { inAppUpdate } from './inAppUpdate.web';

jest.mock('./publicWebsite', () => ({ isPublicWebsite: () => true }));
const mockRestart = jest.fn();
jest.mock('./lifecycle', () => ({ restartApp: () => mockRestart() }));

test('a page on a public site updates by reloading', async () => {
  expect(await inAppUpdate.checkNeedsUpdate()).toEqual({ isImmediateUpdateAllowed: true });
  await inAppUpdate.checkUpdate(AppUpdateType.IMMEDIATE);
  expect(mockRestart).toHaveBeenCalledTimes(1);
});
