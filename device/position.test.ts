import { getPosition } from './position';
import { POSITION_TIMEOUT_MS } from './position.types';

const mockPhone = { enable: async () => {}, locate: async () => ({ coords: { latitude: 12.97, longitude: 77.59 } }) };
jest.mock('expo-location', () => ({
  Accuracy: {},
  getForegroundPermissionsAsync: async () => ({ granted: true }),
  enableNetworkProviderAsync: () => mockPhone.enable(),
  getCurrentPositionAsync: () => mockPhone.locate(),
}));

const never = () => new Promise<never>(() => {});
const afterMinute = () => new Promise<void>((resolve) => void setTimeout(resolve, 60_000));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  [
    'is found however long the player takes to switch on the location service',
    { enable: afterMinute },
    60_000,
    { state: 'found' },
  ],
  [
    'that is not found in time is reported as failed',
    { locate: never },
    POSITION_TIMEOUT_MS,
    { state: 'failed', code: 3 },
  ],
  [
    'is not requested while the location service stays off',
    { enable: () => Promise.reject() },
    0,
    { state: 'failed', code: 2 },
  ],
])('a location %s', async (_what, phone, passMs, answer) => {
  const usual = { ...mockPhone };
  Object.assign(mockPhone, phone);
  const position = getPosition();
  await jest.advanceTimersByTimeAsync(passMs);
  expect(await position).toMatchObject(answer);
  Object.assign(mockPhone, usual);
});
