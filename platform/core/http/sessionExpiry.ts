import { languagesJson } from '@/platform/i18n/languagesJson';
import { afterMatchOrBank } from '../dialogs/mayInterrupt';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { logoutUser } from '../session/authActions';
import { showToastMessage } from '../utils/userMessages';

let expiredSession: string | undefined;
let sessionEndedElsewhere: string | undefined;

/** Returns the session id to remember with a request, or "" while no user is signed in. */
export const currentSession = (): string => TorvexPlatform.getStoreInstance()?.getState().authStore?.sessionId ?? '';

/**
 * Called when the user has signed out in another browser window. All windows share one login, so this one restarts
 * instead of signing out as well: that could end the session of a user who has signed in meanwhile.
 */
export function markEndedElsewhere() {
  sessionEndedElsewhere = currentSession();
}

/** Signs the user out with a message, once per session, however many of its calls fail together. */
export function expireSession(session: string) {
  if (session === '' || session === expiredSession || session !== currentSession()) return;
  expiredSession = session;
  // The table and the bank don't need the session: let a paid match or a payment finish first.
  afterMatchOrBank(() => {
    if (session !== currentSession() || session === sessionEndedElsewhere) return;
    TorvexPlatform.getStoreInstance()?.dispatch(logoutUser(true));
    showToastMessage(languagesJson.getValue('errorMessage', 'sessionExpired'));
  });
}
