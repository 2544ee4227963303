import { inBrowser } from '@/device/system';
import { getErrorCode, isAccepted, STATUS_CODE } from '../http/ApiCall';
import { AsyncStorageProvider } from '../storage';
import { logout } from './sessionCalls';

// In a browser, only the server can end the session, because a page cannot delete its cookie. An unconfirmed logout is
// stored and repeated until the server confirms it or a user signs in. All windows share the cookie and this record.

async function endSession(): Promise<boolean> {
  const reply = await logout();
  // Code 401 means that the session had already ended.
  return isAccepted(reply) || getErrorCode(reply.body) === STATUS_CODE.UNAUTHORIZED;
}

export async function endSessionOrDefer() {
  const isEnded = await endSession();
  if (inBrowser) await AsyncStorageProvider.setPendingLogout(!isEnded);
}

export async function sendPendingLogout() {
  // A background window may have stored the logout late: don't sign out a user who has signed in since.
  const isDue = (await AsyncStorageProvider.hasPendingLogout()) && !(await AsyncStorageProvider.getUserId());
  if (isDue && (await endSession())) await AsyncStorageProvider.setPendingLogout(false);
}

/** Signs in without a pending logout, which could end the new session. Restores it if the sign-in fails. */
export async function replacePendingLogout<Outcome extends { ok: boolean }>(signIn: () => Promise<Outcome>) {
  const isPending = await AsyncStorageProvider.hasPendingLogout();
  if (isPending) await AsyncStorageProvider.setPendingLogout(false);
  const outcome = await signIn();
  if (isPending && !outcome.ok) await AsyncStorageProvider.setPendingLogout(true);
  return outcome;
}
