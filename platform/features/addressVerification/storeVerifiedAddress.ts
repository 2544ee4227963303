import { getPosition } from '@/device/position';
import { currentSession } from '@/platform/core/http/sessionExpiry';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { setUserAddress, validateGeolocationAction } from '@/platform/core/session/authActions';

/**
 * Called when a document has proved the player's address, with the state that it names. Stores the address at once.
 * Then the server checks again whether cash games are allowed at the player's location, if the device knows it.
 */
export async function storeVerifiedAddress(state?: string) {
  const session = currentSession();
  const dispatch = TorvexPlatform.getStoreInstance()?.dispatch;
  if (state) dispatch?.(setUserAddress({ state, verified: true }));
  const position = await getPosition();
  if (position.state === 'found' && session === currentSession()) {
    dispatch?.(validateGeolocationAction(position.latitude, position.longitude, ''));
  }
}
