import { pushMessages } from '@/device/pushMessages';
import { AppsflyerProvider } from '../analytics/AppsflyerProvider';
import { ClevertapProvider } from '../analytics/ClevertapProvider';
import { FirebaseProvider } from '../analytics/FirebaseProvider';
import { reportError } from '../analytics/SentryProvider';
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
atLogout(() => void forgetMessages(), { alsoWhenLogoutBegins: true });

/** Sets up push messages, once per launch. If one step fails, the others still work. */
export const NotifService = {
  start() {
    pushMessages.onMessage(handleSilentPush);
    for (const step of [registerPushToken, askPermission]) step().catch((error) => reportError(error, 'push'));
  },
};
