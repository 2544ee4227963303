import { languagesJson } from '@/platform/i18n/languagesJson';
import { afterMatchOrBank } from '../dialogs/mayInterrupt';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { logoutUser } from '../session/authActions';
import { showToastMessage } from '../utils/userMessages';

let expired: string | undefined;
let endedElsewhere: string | undefined;

/** Returns the session id to remember with a request, or "" while no user is signed in. */
export const currentSession = (): string => TorvexPlatform.getStoreInstance()?.getState().authStore?.sessionId ?? '';

/**
 * Call this when another window has ended the session and this one is about to restart. If this window signed out too,
 * it would end the session of a user who has signed in there since.
 */
export function markEndedElsewhere() {
  endedElsewhere = currentSession();
}

/** Signs the user out with a message, once per session, however many of its calls fail together. */
export function expireSession(session: string) {
  if (session === '' || session === expired || session !== currentSession()) return;
  expired = session;
  // The table and the bank don't need the session: let a paid match or a payment finish first.
  afterMatchOrBank(() => {
    if (session !== currentSession() || session === endedElsewhere) return;
    TorvexPlatform.getStoreInstance()?.dispatch(logoutUser(true));
    showToastMessage(languagesJson.getValue('errorMessage', 'sessionExpired'));
  });
}
