import { getPosition } from '@/device/position';
import { currentSession } from '@/platform/core/http/sessionExpiry';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { setUserAddress, validateGeolocationAction } from '@/platform/core/session/authActions';

/** The source of a location check that no deposit, match or other flow waits for. */
const NO_WAITING_FLOW = '';

/**
 * Called when a document has proved the player's address, with the state that it names. Stores the address at once.
 * Then a location check, if the device knows its position, loads what the server allows at that address.
 */
export async function storeVerifiedAddress(state?: string) {
  const session = currentSession();
  const dispatch = TorvexPlatform.getStoreInstance()?.dispatch;
  if (state) dispatch?.(setUserAddress({ state, verified: true }));
  const position = await getPosition();
  if (position.state === 'found' && session === currentSession()) {
    dispatch?.(validateGeolocationAction(position.latitude, position.longitude, NO_WAITING_FLOW));
  }
}
