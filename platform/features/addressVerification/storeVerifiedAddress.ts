import { getPosition } from '@/device/position';
import { currentSession } from '@/platform/core/http/sessionExpiry';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { setUserAddress, validateGeolocationAction } from '@/platform/core/session/authActions';

/** Marks the address as verified at once, then asks the server about the player's location if the device reports it. */
export async function storeVerifiedAddress(state?: string) {
  const session = currentSession();
  const dispatch = TorvexPlatform.getStoreInstance()?.dispatch;
  if (state) dispatch?.(setUserAddress({ state, verified: true }));
  const position = await getPosition();
  if (position.state === 'found' && session === currentSession()) {
    dispatch?.(validateGeolocationAction(position.latitude, position.longitude, ''));
  }
}
