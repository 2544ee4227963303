import { launchCameraAsync } from 'expo-image-picker';
import { deleteTempFile } from '@/device/deleteTempFile';
import { pickImage } from '@/device/pickers';
import { clearUserState } from '@/platform/core/session/atLogout';
import './PlatformRoot';

const taken = (uri: string) => ({ assets: [{ uri }], canceled: false });
const mockPending = jest.fn();
jest.mock('@/device/deleteTempFile', () => ({ deleteTempFile: jest.fn() }));
jest.mock('expo-image-picker', () => ({
  getPendingResultAsync: async () => mockPending(),
  launchCameraAsync: jest.fn(),
  requestCameraPermissionsAsync: async () => ({ granted: true }),
}));

test.each([
  ['is returned to the player who took it', 'pan', false, 'lost'],
  ['is not used for another document', 'voterBack', false, 'new'],
  ['is not returned to the next player', 'pan', true, 'new'],
])('a picture taken while Android had closed the app %s', async (_, nextPurpose, hasLoggedOut, uri) => {
  // The first request never gets its response, because the app is closed.
  jest.mocked(deleteTempFile).mockClear();
  jest.mocked(launchCameraAsync).mockReturnValueOnce(new Promise(() => {}));
  void pickImage('camera', 'pan');
  await new Promise(process.nextTick);
  jest.mocked(launchCameraAsync).mockResolvedValue(taken('new') as never);
  mockPending.mockReturnValueOnce(taken('lost'));
  if (hasLoggedOut) await clearUserState(() => {});
  expect(await pickImage('camera', nextPurpose)).toMatchObject({ file: { uri } });
  expect(deleteTempFile).toHaveBeenCalledTimes(uri === 'new' ? 1 : 0);
});
