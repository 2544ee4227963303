import { deviceFacts, deviceId } from '@/device/facts';
import { installedApps } from '@/device/installedApps';
import { AppsflyerProvider } from '@/platform/core/analytics/AppsflyerProvider';
import { FirebaseProvider } from '@/platform/core/analytics/FirebaseProvider';
import { platformState } from '@/platform/core/store/platformState';
import { trackAuthentication } from './events';

const messageOf = (error: unknown): string => (error instanceof Error ? error.message : '');

/** What a sign-in tells of the phone and the installation, gathered while the user types. */
export class LoginIdentifiers {
  attribution: { uid?: string } = {};
  pushToken = '';
  deviceId = '';
  installedApps: string[] = [];
  facts: object = {};

  /** Each of the three may fail or come late without holding up the others. */
  gather() {
    void this.gatherAttribution();
    void this.gatherDevice();
    void this.gatherPushToken();
  }

  async gatherAttribution() {
    try {
      const uid = await AppsflyerProvider.getAppsFlyerUID();
      this.attribution = { uid, ...platformState().authStore.appFlyerData };
      trackAuthentication('MPF_PRELOGIN_APPSFLYER_UID_FETCH', { uid: uid || null, time: Date.now() });
    } catch (error) {
      trackAuthentication('MPF_APPSFLYER_FETCH_ERROR', { error: messageOf(error), time: Date.now() });
    }
  }

  private async gatherDevice() {
    try {
      this.deviceId = await deviceId();
      this.installedApps = await installedApps.fetchUserInstalledApps();
      const { manufacturer, model, userAgent } = deviceFacts();
      // Phones no longer tell their MAC address.
      const deviceName = `${manufacturer} ${model}`;
      this.facts = { macAddress: '', deviceName, userAgent, deviceType: 'Handset' };
    } catch (error) {
      trackAuthentication('MPF_LOGIN_MODULE_ON_LOAD_ERROR', { error: messageOf(error), errorType: 'DEVICE_INFO' });
    }
  }

  private async gatherPushToken() {
    try {
      this.pushToken = await FirebaseProvider.getToken();
    } catch (error) {
      trackAuthentication('MPF_LOGIN_MODULE_ON_LOAD_ERROR', { error: messageOf(error), errorType: 'FIREBASE' });
    }
  }
}
