import { languagesJson } from '@/platform/i18n/languagesJson';
import { afterMatchOrBank } from '../dialogs/mayInterrupt';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { logoutUser } from '../session/authActions';
import { showToastMessage } from '../utils/userMessages';

let expired: string | undefined;
let endedElsewhere: string | undefined;

/** Every request notes under which session it was sent; "" while nobody is signed in. */
export const currentSession = (): string => TorvexPlatform.getStoreInstance()?.getState().authStore?.sessionId ?? '';

/**
 * Another window has ended the session, and this one starts anew. Signing out here as well would take the sign-in from
 * whoever has signed in there since.
 */
export function noteEndElsewhere() {
  endedElsewhere = currentSession();
}

/** Signs the user out and says why, once a session, however many of its calls fail together. */
export function expireSession(session: string) {
  if (session === '' || session === expired || session !== currentSession()) return;
  expired = session;
  // The table and the bank ask for no session: a paid match is played to its end, and a payment made.
  afterMatchOrBank(() => {
    if (session !== currentSession() || session === endedElsewhere) return;
    TorvexPlatform.getStoreInstance()?.dispatch(logoutUser(true));
    showToastMessage(languagesJson.getValue('errorMessage', 'sessionExpired'));
  });
}
