import {
  Accuracy,
  enableNetworkProviderAsync,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  hasServicesEnabledAsync,
} from 'expo-location';
import { POSITION_ERROR, POSITION_TIMEOUT_MS, type Position } from './position.types';

export const isPositionServiceOn = () => hasServicesEnabledAsync();

/** Doesn't ask for the permission, which `permissions.ts` does. */
export async function getPosition(): Promise<Position> {
  const permission = await getForegroundPermissionsAsync();
  if (!permission.granted) return { state: 'failed', code: POSITION_ERROR.NOT_ALLOWED };
  // Android may ask the player to switch on location services. The timeout only starts after the answer.
  const isOn = await enableNetworkProviderAsync().then(
    () => true,
    () => false,
  );
  if (!isOn) return { state: 'failed', code: POSITION_ERROR.NOT_AVAILABLE };
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeout = new Promise<Position>((resolve) => {
    timer = setTimeout(() => resolve({ state: 'failed', code: POSITION_ERROR.TIMED_OUT }), POSITION_TIMEOUT_MS);
  });
  const found = getCurrentPositionAsync({ accuracy: Accuracy.Balanced }).then(
    ({ coords }): Position => ({ state: 'found', latitude: coords.latitude, longitude: coords.longitude }),
    (): Position => ({ state: 'failed', code: POSITION_ERROR.NOT_AVAILABLE }),
  );
  const position = await Promise.race([found, timeout]);
  clearTimeout(timer);
  return position;
}
