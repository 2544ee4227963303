import { getPosition } from '@/device/position';
import type { LocationCheckSource } from '@/platform/core/location/locationVerdict';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { validateGeolocationAction } from '@/platform/core/session/authActions';

/**
 * "restricted": not from this place. "address": the user's address stands in the way. In both cases the user has been
 * told why. "left": the user has gone back, or has asked anew.
 */
export type LocationGateAnswer = 'passed' | 'restricted' | 'address' | 'left';

/** Before every action with money: may the user do this here? Each call gets one answer, which may take a while. */
export async function passLocationGate(source: LocationCheckSource): Promise<LocationGateAnswer> {
  const position = await getPosition();
  if (position.state === 'failed') return 'left';
  return new Promise((resolve) => {
    TorvexPlatform.getStoreInstance()?.dispatch(
      validateGeolocationAction(
        position.latitude,
        position.longitude,
        source,
        (isValid, isRestricted) => resolve(isValid ? 'passed' : isRestricted ? 'restricted' : 'left'),
        () => resolve('left'),
      ),
    );
  });
}
