import { getPosition } from '@/device/position';
import { currentSession } from '@/platform/core/http/sessionExpiry';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { setUserAddress, validateGeolocationAction } from '@/platform/core/session/authActions';

/** The source of a location check that no deposit, match or other flow waits for. */
const NO_WAITING_FLOW = '';

/** Stores the address at once, then checks the location: the server's response also says what the address allows. */
export async function storeVerifiedAddress(state?: string) {
  const session = currentSession();
  const dispatch = TorvexPlatform.getStoreInstance()?.dispatch;
  if (state) dispatch?.(setUserAddress({ state, verified: true }));
  const position = await getPosition();
  if (position.state === 'found' && session === currentSession()) {
    dispatch?.(validateGeolocationAction(position.latitude, position.longitude, NO_WAITING_FLOW));
  }
}
