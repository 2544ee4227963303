import {
  Accuracy,
  enableNetworkProviderAsync,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  hasServicesEnabledAsync,
} from 'expo-location';
import { POSITION_TIMEOUT_MS, type Position } from './position.types';

export const isPositionServiceOn = () => hasServicesEnabledAsync();

export async function getPosition(): Promise<Position> {
  const permission = await getForegroundPermissionsAsync();
  if (!permission.granted) return { state: 'failed', code: 1 };
  // Android may ask the player to switch on the location service. The timeout only starts after the answer.
  const isOn = await enableNetworkProviderAsync().then(
    () => true,
    () => false,
  );
  if (!isOn) return { state: 'failed', code: 2 };
  let timer: ReturnType<typeof setTimeout> | undefined;
  const late = new Promise<Position>((resolve) => {
    timer = setTimeout(() => resolve({ state: 'failed', code: 3 }), POSITION_TIMEOUT_MS);
  });
  const fix = getCurrentPositionAsync({ accuracy: Accuracy.Balanced }).then(
    ({ coords }): Position => ({ state: 'found', latitude: coords.latitude, longitude: coords.longitude }),
    (): Position => ({ state: 'failed', code: 2 }),
  );
  const position = await Promise.race([fix, late]);
  clearTimeout(timer);
  return position;
}
