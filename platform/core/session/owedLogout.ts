import { inBrowser } from '@/device/system';
import { inTurn } from '@/device/windowTask';
import { AsyncStorageProvider } from '../storage';
import { logout } from './sessionCalls';

/**
 * In a browser only the server can take the session's cookie back. A logout that it has not answered is owed until it
 * does, or until somebody signs in. All windows share the cookie, so whatever changes it goes one after the other: a
 * logout on its way would else take that of whoever signs in meanwhile.
 */
async function endSession() {
  const reply = await logout();
  // A web page in its place comes from somebody else.
  const isAnswered = reply.success && reply.body.status !== undefined;
  if (inBrowser) await AsyncStorageProvider.setOwesLogout(!isAnswered);
}

export const endSessionOrOwe = () => inTurn('session', endSession);

export const payOwedLogout = () =>
  inTurn('session', async () => {
    if (await AsyncStorageProvider.getOwesLogout()) await endSession();
  });

/** `signIn` answers whether it went well: the cookie is then the new user's. */
export const signInAlone = <Outcome extends { ok: boolean }>(signIn: () => Promise<Outcome>): Promise<Outcome> =>
  inTurn('session', async () => {
    const outcome = await signIn();
    if (outcome.ok) await AsyncStorageProvider.setOwesLogout(false);
    return outcome;
  });
