import { attribution } from '@/device/attribution';
import { deviceId } from '@/device/facts';
import type { Properties } from './AnalyticsProvider';
import type { EventName } from './eventNames';
import { sendEvent } from './eventOutbox';

/** The attribution service: which campaign brought the user. */
export const AppsflyerProvider = {
  getAppsFlyerUID: async (): Promise<string> => (await attribution.installationId()) ?? deviceId(),
  setCustomerUserId: (userId: string) => sendEvent('attribution', 'customer_user_id', { userId }),
  /** By it the service finds out that the app was removed. */
  updateServerUninstallToken: (token: string) => sendEvent('attribution', 'uninstall_token', { pushId: token }),
  trackEvent: (name: EventName<'attribution'>, props: Properties = {}) => sendEvent('attribution', name, props),
};
