import { inBrowser } from '@/device/system';
import { AsyncStorageProvider } from '../storage';
import { logout } from './sessionCalls';

// In a browser only the server can end what the session's cookie opens. A logout that it has not answered is owed until
// it does, or until somebody signs in. All windows share the cookie and the debt.

async function endSession(): Promise<boolean> {
  const reply = await logout();
  // A web page in its place comes from somebody else.
  return reply.success && reply.body.status !== undefined;
}

export async function endSessionOrOwe() {
  const isEnded = await endSession();
  if (inBrowser) await AsyncStorageProvider.setOwesLogout(!isEnded);
}

export async function payOwedLogout() {
  // A window in the background may have noted it late: whoever has signed in since stays so.
  const isDue = (await AsyncStorageProvider.getOwesLogout()) && !(await AsyncStorageProvider.getUserId());
  if (isDue && (await endSession())) await AsyncStorageProvider.setOwesLogout(false);
}

/** Nothing is paid from the start of a sign-in on: the cookie may be the new user's before the app knows it. */
export async function insteadOfOwedLogout<Outcome extends { ok: boolean }>(signIn: () => Promise<Outcome>) {
  const isOwed = await AsyncStorageProvider.getOwesLogout();
  if (isOwed) await AsyncStorageProvider.setOwesLogout(false);
  const outcome = await signIn();
  if (isOwed && !outcome.ok) await AsyncStorageProvider.setOwesLogout(true);
  return outcome;
}
