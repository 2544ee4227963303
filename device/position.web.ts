import { POSITION_TIMEOUT_MS, type Position, type PositionError } from './position.types';

export const isPositionServiceOn = async () => 'geolocation' in navigator;

export const getPosition = (): Promise<Position> =>
  new Promise((resolve) => {
    if (!navigator.geolocation) {
      resolve({ state: 'failed', code: 2 });
      return;
    }
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve({ state: 'found', latitude: coords.latitude, longitude: coords.longitude }),
      ({ code }) => resolve({ state: 'failed', code: code as PositionError }),
      { timeout: POSITION_TIMEOUT_MS },
    );
  });
