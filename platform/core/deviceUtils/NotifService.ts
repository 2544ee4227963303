import { pushMessages } from '@/device/pushMessages';
import { system } from '@/device/system';
import { AppsflyerProvider } from '../analytics/AppsflyerProvider';
import { ClevertapProvider } from '../analytics/ClevertapProvider';
import { FirebaseProvider } from '../analytics/FirebaseProvider';
import { reportError } from '../analytics/SentryProvider';
import { handleSilentPush } from '../remoteConfig/handleSilentPush';

async function handOverToken() {
  const token = system === 'android' && (await FirebaseProvider.getToken());
  if (!token) return;
  ClevertapProvider.setFcmToken(token);
  AppsflyerProvider.updateServerUninstallToken(token);
}

async function askPermission() {
  if (!(await FirebaseProvider.checkUserPermisssions())) await FirebaseProvider.requestUserPermission();
}

/** Push messages, set up once a start. No step waits for another: one may fail and the rest still work. */
export const NotifService = {
  start() {
    pushMessages.onMessage(handleSilentPush);
    for (const step of [handOverToken, askPermission]) step().catch((error) => reportError(error, 'push'));
  },
};
