import { getPosition } from '@/device/position';
import { currentSession } from '@/platform/core/http/sessionExpiry';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { setUserAddress, validateGeolocationAction } from '@/platform/core/session/authActions';

/** The gates let the player pass at once; what the state allows is then asked for, if the phone tells where it is. */
export async function keepProvedAddress(state?: string) {
  const session = currentSession();
  const dispatch = TorvexPlatform.getStoreInstance()?.dispatch;
  if (state) dispatch?.(setUserAddress({ state, verified: true }));
  const position = await getPosition();
  if (position.state === 'found' && session === currentSession()) {
    dispatch?.(validateGeolocationAction(position.latitude, position.longitude, ''));
  }
}
