import type { Permissions } from './permissions.types';
import { getPosition } from './position';

const locationState = async () => {
  const status = await navigator.permissions?.query({ name: 'geolocation' }).catch(() => undefined);
  return status?.state ?? 'prompt';
};

/** Only the position is guarded in a browser; the calendar and the notices are drawn by the app. */
export const permissions: Permissions = {
  isGranted: async (name) => name !== 'location' || (await locationState()) === 'granted',
  request: async (name) => {
    if (name !== 'location') return 'granted';
    // Browsers ask when a position is wanted, and never ask again once refused.
    if ((await locationState()) === 'prompt') await getPosition();
    return (await locationState()) === 'denied' ? 'never_ask_again' : 'granted';
  },
};
