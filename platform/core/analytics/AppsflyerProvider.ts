import { attribution } from '@/device/attribution';
import { deviceId } from '@/device/deviceInfo';
import type { Properties } from './AnalyticsProvider';
import type { EventName } from './eventNames';
import { sendEvent } from './eventOutbox';

/** The attribution service, which finds out which advertising campaign brought the user. */
export const AppsflyerProvider = {
  /** Returns the service's id for this installation. */
  getAppsFlyerUID: async (): Promise<string> => (await attribution.installationId()) ?? deviceId(),
  setCustomerUserId: (userId: string) => sendEvent('attribution', 'customer_user_id', { userId }),
  /** Lets the service detect that the app was uninstalled. */
  updateServerUninstallToken: (token: string) => sendEvent('attribution', 'uninstall_token', { pushId: token }),
  trackEvent: (name: EventName<'attribution'>, props: Properties = {}) => sendEvent('attribution', name, props),
};
