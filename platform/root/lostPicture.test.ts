import { pickImage } from '@/device/pickers';
import { forgetUser } from '@/platform/core/session/atLogout';
import './PlatformRoot';

const taken = (uri: string) => ({ assets: [{ uri }] });
const mockPending = jest.fn();
jest.mock('expo-image-picker', () => ({
  getPendingResultAsync: async () => mockPending(),
  launchCameraAsync: async () => taken('new'),
  requestCameraPermissionsAsync: async () => ({ granted: true }),
}));

test.each([
  ['goes to the player who took it', false, 'lost'],
  ['does not go to the next player', true, 'new'],
])('a picture that was taken while Android closed the app %s', async (_what, hasLoggedOut, uri) => {
  mockPending.mockReturnValueOnce(taken('lost'));
  if (hasLoggedOut) await forgetUser(() => {});
  expect(await pickImage('camera')).toMatchObject({ file: { uri } });
});
