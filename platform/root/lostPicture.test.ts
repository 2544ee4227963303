import { launchCameraAsync } from 'expo-image-picker';
import { deleteTempFile } from '@/device/deleteTempFile';
import { pickImage } from '@/device/pickers';
import { clearUserState } from '@/platform/core/session/atLogout';
// Registers the deletion of lost pictures at logout.
import './PlatformRoot';

const resultWith = (uri: string) => ({ assets: [{ uri }], canceled: false });
const mockGetLostPicture = jest.fn();
jest.mock('@/device/deleteTempFile', () => ({ deleteTempFile: jest.fn() }));
jest.mock('expo-image-picker', () => ({
  getPendingResultAsync: async () => mockGetLostPicture(),
  launchCameraAsync: jest.fn(),
  requestCameraPermissionsAsync: async () => ({ granted: true }),
}));

// Android may close the app while the camera is open. It keeps the picture for the next start of the app.
test.each([
  ['is returned to the player who took it', { nextDocument: 'pan', logsOut: false }, 'lost picture'],
  ['is not used for another document', { nextDocument: 'voterBack', logsOut: false }, 'new picture'],
  ['is not returned to the next player', { nextDocument: 'pan', logsOut: true }, 'new picture'],
])('a picture taken while Android had closed the app %s', async (_, { nextDocument, logsOut }, expectedUri) => {
  jest.mocked(deleteTempFile).mockClear();
  // The first request never gets its response, because the app is closed.
  jest.mocked(launchCameraAsync).mockReturnValueOnce(new Promise(() => {}));
  void pickImage('camera', 'pan');
  await new Promise(process.nextTick);

  jest.mocked(launchCameraAsync).mockResolvedValue(resultWith('new picture') as never);
  mockGetLostPicture.mockReturnValueOnce(resultWith('lost picture'));
  if (logsOut) await clearUserState(() => {});
  expect(await pickImage('camera', nextDocument)).toMatchObject({ file: { uri: expectedUri } });
  const isLostPictureUsed = expectedUri === 'lost picture';
  expect(deleteTempFile).toHaveBeenCalledTimes(isLostPictureUsed ? 0 : 1);
});
