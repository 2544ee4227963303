import { pushMessages } from '@/device/pushMessages';
import { system } from '@/device/system';
import { AppsflyerProvider } from '../analytics/AppsflyerProvider';
import { ClevertapProvider } from '../analytics/ClevertapProvider';
import { FirebaseProvider } from '../analytics/FirebaseProvider';
import { reportError } from '../analytics/SentryProvider';
import { handleSilentPush } from '../remoteConfig/handleSilentPush';

/** iPhones are registered with `registerForPush` instead. */
async function registerPushToken() {
  const token = system === 'android' && (await FirebaseProvider.getToken());
  if (!token) return;
  ClevertapProvider.setFcmToken(token);
  AppsflyerProvider.updateServerUninstallToken(token);
}

async function askPermission() {
  if (!(await FirebaseProvider.checkUserPermisssions())) await FirebaseProvider.requestUserPermission();
}

/** Sets up push messages, once per launch. If one step fails, the others still work. */
export const NotifService = {
  start() {
    pushMessages.onMessage(handleSilentPush);
    for (const step of [registerPushToken, askPermission]) step().catch((error) => reportError(error, 'push'));
  },
};
