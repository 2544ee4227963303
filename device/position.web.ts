import { POSITION_ERROR, POSITION_TIMEOUT_MS, type Position, type PositionError } from './position.types';

/** Browsers don't report whether location services are on, only whether they support them. */
export const isPositionServiceOn = async () => 'geolocation' in navigator;

/** Finds out where the player is. The browser asks for permission if necessary. */
export const getPosition = (): Promise<Position> =>
  new Promise((resolve) => {
    if (!navigator.geolocation) {
      resolve({ state: 'failed', code: POSITION_ERROR.NOT_AVAILABLE });
      return;
    }
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve({ state: 'found', latitude: coords.latitude, longitude: coords.longitude }),
      ({ code }) => resolve({ state: 'failed', code: code as PositionError }),
      { timeout: POSITION_TIMEOUT_MS },
    );
  });
