import { isInForeground, onAppState } from '@/device/appState';
import { pushMessages } from '@/device/pushMessages';
import { showPushMessages } from '@/device/showPushMessages';
import { AppsflyerProvider } from '../analytics/AppsflyerProvider';
import { ClevertapProvider } from '../analytics/ClevertapProvider';
import { FirebaseProvider } from '../analytics/FirebaseProvider';
import { reportError } from '../analytics/SentryProvider';
import { mayInterrupt, whenInterruptible } from '../dialogs/mayInterrupt';
import { currentSession } from '../http/sessionExpiry';
import { handleSilentPush } from '../remoteConfig/handleSilentPush';
import { atLogout } from '../session/atLogout';
import { platformState } from '../store/platformState';

async function registerPushToken() {
  const token = await FirebaseProvider.getToken();
  if (!token) return;
  ClevertapProvider.setFcmToken(token);
  AppsflyerProvider.updateServerUninstallToken(token);
}

async function askPermission() {
  if (!(await FirebaseProvider.checkUserPermisssions())) await FirebaseProvider.requestUserPermission();
}

let isForgetting = false;

/** Makes sure that the next user of this phone doesn't see messages for the one who signs out. */
async function forgetMessages() {
  if (isForgetting) return;
  isForgetting = true;
  try {
    await pushMessages.forgetUser();
    // During a logout, the token would be registered for the old user. After the logout, this function runs again.
    if (!platformState().authStore.isLoggingOut) await registerPushToken();
  } catch (error) {
    reportError(error, 'push');
  } finally {
    isForgetting = false;
  }
}
// The logout doesn't wait for this function, which needs the network.
atLogout(() => void forgetMessages(), { alsoAtStart: true });

/** Resolves when the player may be interrupted. A match or its result only counts while the player is in the app. */
const whenFree = () =>
  new Promise<void>((resolve) => {
    const stopListening = onAppState(() => !isInForeground() && mayInterrupt({ ignoring: 'match' }) && resolve());
    void whenInterruptible().then(stopListening).then(resolve);
  });

/** Waits until a message disturbs nobody. Returns false if the player has signed out by then. */
async function mayShowMessage() {
  const session = currentSession();
  await whenFree();
  return session === currentSession();
}

/** Sets up push messages, once per launch. If one step fails, the others still work. */
export const NotifService = {
  start() {
    pushMessages.onMessage(handleSilentPush);
    showPushMessages(mayInterrupt, mayShowMessage);
    for (const step of [registerPushToken, askPermission]) step().catch((error) => reportError(error, 'push'));
  },
};
