import { languagesJson } from '@/platform/i18n/languagesJson';
import { afterMatch } from '../dialogs/mayInterrupt';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { logoutUser } from '../session/authActions';
import { showToastMessage } from '../utils/userMessages';

// Until the first session is known, the app may still be restoring one, whose end is news as well.
let isRestoring = true;
let expired: string | undefined;

/** Every request notes under which session it was sent; "" while nobody is signed in. */
export function currentSession(): string {
  const session = TorvexPlatform.getStoreInstance()?.getState().authStore?.sessionId ?? '';
  if (session) isRestoring = false;
  return session;
}

/** Signs the user out and says why, once a session, however many of its calls fail together. */
export function expireSession(session: string) {
  const isNews = session === currentSession() && session !== expired && (session !== '' || isRestoring);
  if (!isNews) return;
  expired = session;
  // The table asks for no session: a paid match is played to its end.
  afterMatch(() => {
    if (session !== currentSession()) return;
    TorvexPlatform.getStoreInstance()?.dispatch(logoutUser(true));
    showToastMessage(languagesJson.getValue('errorMessage', 'sessionExpired'));
  });
}
