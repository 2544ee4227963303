import { File, Paths } from 'expo-file-system';
import { launchCameraAsync } from 'expo-image-picker';
import { shownMessages } from '@/device/messages';
import { pickImage } from '@/device/pickers';
import { preferences } from '@/device/storage';
import { openCamera } from '@/platform/core/identity/documentPickers';
import { clearUserState } from '@/platform/core/session/atLogout';
// Registers the deletion of lost pictures at logout.
import './PlatformRoot';

const resultWith = (uri: string) => ({ assets: [{ uri }], canceled: false });
const mockGetLostPicture = jest.fn();
/** A file in the folder of one of Expo's libraries. */
const newPhoto = (folder = 'ImagePicker') => {
  const photo = new File(Paths.cache, folder, 'photo.jpeg');
  if (!photo.exists) photo.create();
  return photo;
};
jest.mock('expo-image-picker', () => ({
  getPendingResultAsync: async () => mockGetLostPicture(),
  launchCameraAsync: jest.fn(),
  requestCameraPermissionsAsync: async () => ({ granted: true }),
}));

/** Opens the camera, which doesn't return a picture. */
async function leaveCameraOpen() {
  jest.mocked(launchCameraAsync).mockReturnValueOnce(new Promise(() => {}));
  void pickImage('camera', 'pan');
  await new Promise(process.nextTick);
  jest.mocked(launchCameraAsync).mockResolvedValue(resultWith('new picture') as never);
}

/** The phone closes the app while the camera is open, so the first request never gets its response. */
async function closeAppBehindCamera() {
  await leaveCameraOpen();
  await preferences.set('CAMERA_IS_OPEN', 'an earlier start');
}

// If Android only closes the app's window, it keeps the picture.
test.each([
  ['is returned to the player who took it', { nextDocument: 'pan', logsOut: false }, true],
  ['is not used for another document', { nextDocument: 'voterBack', logsOut: false }, false],
  ['is not returned to the next player', { nextDocument: 'pan', logsOut: true }, false],
])('a picture taken while Android had closed the app %s', async (_, { nextDocument, logsOut }, isReturned) => {
  const photo = newPhoto();
  await closeAppBehindCamera();
  mockGetLostPicture.mockReturnValueOnce(resultWith(photo.uri));
  if (logsOut) await clearUserState(() => {});
  expect(await pickImage('camera', nextDocument)).toMatchObject({
    file: { uri: isReturned ? photo.uri : 'new picture' },
  });
  expect(photo.exists).toBe(isReturned);
});

test('if Android ends the whole app behind the camera, the next tap explains this once, unless another user taps', async () => {
  const tapCamera = async () => (await openCamera('pan')).success;
  await leaveCameraOpen();
  // The second tap of a double tap.
  expect(await tapCamera()).toBe(true);
  await closeAppBehindCamera();
  expect(await tapCamera()).toBe(false);
  expect(shownMessages().alerts).toMatchObject([{ title: expect.stringContaining('Your phone closed the app') }]);
  expect([await tapCamera(), await tapCamera()]).toEqual([true, true]);

  await closeAppBehindCamera();
  const copies = ['ImagePicker', 'DocumentPicker', 'ImageManipulator'].map(newPhoto);
  mockGetLostPicture.mockImplementationOnce(() => {
    throw new Error('unreadable picture');
  });
  await clearUserState(() => {});
  expect(copies.filter(({ exists }) => exists)).toEqual([]);
  expect(await tapCamera()).toBe(true);
});
