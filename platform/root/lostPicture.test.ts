import { pickImage } from '@/device/pickers';
import { clearUserState } from '@/platform/core/session/atLogout';
import './PlatformRoot';

const taken = (uri: string) => ({ assets: [{ uri }] });
const mockPending = jest.fn();
jest.mock('expo-image-picker', () => ({
  getPendingResultAsync: async () => mockPending(),
  launchCameraAsync: async () => taken('new'),
  requestCameraPermissionsAsync: async () => ({ granted: true }),
}));

test.each([
  ['is returned to the player who took it', false, 'lost'],
  ['is not returned to the next player', true, 'new'],
])('a picture taken while Android had closed the app %s', async (_what, hasLoggedOut, uri) => {
  mockPending.mockReturnValueOnce(taken('lost'));
  if (hasLoggedOut) await clearUserState(() => {});
  expect(await pickImage('camera')).toMatchObject({ file: { uri } });
});
