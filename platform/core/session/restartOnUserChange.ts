import { restartApp } from '@/device/lifecycle';
import { afterMatchOrBank } from '../dialogs/mayInterrupt';
import { markEndedElsewhere } from '../http/sessionExpiry';
import { AsyncStorageProvider } from '../storage';
import { platformState } from '../store/platformState';

const currentUserId = () => platformState().authStore.userId;

async function handleUserChange(newUserId: string | null) {
  const ownUserId = currentUserId();
  if ((newUserId ?? '') === ownUserId) return;
  // After a sign-out, a match or a payment may still finish, as they don't need the session. But they must not continue
  // in another user's session.
  if (!newUserId) {
    markEndedElsewhere();
    await new Promise<void>(afterMatchOrBank);
  }
  // Restart unless this window itself has changed its user while waiting. If the same user has signed in again in the
  // other window, restart too, because that is a new session.
  if (currentUserId() === ownUserId) restartApp();
}

/** All windows of a browser share one login. Restarts this window when another one signs out or changes the user. */
export const restartOnUserChange = () =>
  AsyncStorageProvider.onUserIdElsewhere((userId) => void handleUserChange(userId));
