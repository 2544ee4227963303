import { reportError } from '../analytics/SentryProvider';
import { getErrorCode, isAccepted, STATUS_CODE } from '../http/ApiCall';
import { AsyncStorageProvider } from '../storage';
import { clearDevice } from './atLogout';
import { logout } from './sessionCalls';

// The server may confirm a logout late, or never, and the user may close the app meanwhile. So the logout is stored, and
// repeated until the server confirms it or a user signs in. In a browser, nothing else can end the session, because a
// page cannot delete its cookie. All windows share the cookie and this record.

/** Deletes the user's data on the device. Nothing waits for it, because it may need the network. */
const forgetUser = () => void clearDevice((error) => reportError(error, 'logout'));

async function endSession(): Promise<boolean> {
  const reply = await logout();
  // Code 401 means that the session had already ended.
  return isAccepted(reply) || getErrorCode(reply.body) === STATUS_CODE.UNAUTHORIZED;
}

export async function endSessionOrDefer() {
  await AsyncStorageProvider.setPendingLogout(true);
  forgetUser();
  await AsyncStorageProvider.setPendingLogout(!(await endSession()));
}

export async function sendPendingLogout() {
  // A background window may have stored the logout late: don't sign out a user who has signed in since.
  const isDue = (await AsyncStorageProvider.hasPendingLogout()) && !(await AsyncStorageProvider.getUserId());
  if (!isDue) return;
  // The app may have stored more while it was closing.
  forgetUser();
  if (await endSession()) await AsyncStorageProvider.setPendingLogout(false);
}

/** Signs in without a pending logout, which could end the new session. Restores it if the sign-in fails. */
export async function replacePendingLogout<Outcome extends { ok: boolean }>(signIn: () => Promise<Outcome>) {
  const isPending = await AsyncStorageProvider.hasPendingLogout();
  if (isPending) await AsyncStorageProvider.setPendingLogout(false);
  const outcome = await signIn();
  if (isPending && !outcome.ok) await AsyncStorageProvider.setPendingLogout(true);
  return outcome;
}
