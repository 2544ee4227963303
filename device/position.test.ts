import { getPosition } from './position';
import { POSITION_ERROR, POSITION_TIMEOUT_MS } from './position.types';

/** `enable` asks the player to switch on location services; `locate` finds the position. */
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
    'is found however long the player takes to switch on location services',
    { enable: afterMinute },
    60_000,
    { state: 'found' },
  ],
  [
    'that is not found in time is reported as failed',
    { locate: never },
    POSITION_TIMEOUT_MS,
    { state: 'failed', code: POSITION_ERROR.TIMED_OUT },
  ],
  [
    'is not requested while location services stay off',
    { enable: () => Promise.reject() },
    0,
    { state: 'failed', code: POSITION_ERROR.NOT_AVAILABLE },
  ],
])('a location %s', async (_what, phone, waitMs, result) => {
  const usualPhone = { ...mockPhone };
  Object.assign(mockPhone, phone);
  const position = getPosition();
  await jest.advanceTimersByTimeAsync(waitMs);
  expect(await position).toMatchObject(result);
  Object.assign(mockPhone, usualPhone);
});
