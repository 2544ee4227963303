import { paymentSdk } from '@/device/paymentSdk';
import { EventCategory } from '../analytics/EventCategory';
import { reportError } from '../analytics/SentryProvider';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { PaymentProvider } from './PaymentProvider';
import { PaymentSdkEvents } from './PaymentSdkEvents';
import { type InstalledApp, saveInstalledAppsInfo } from './paymentActions';
import { getInitiatePayload, getInstalledApps, msSinceInitiate } from './paymentRequests';

interface SdkEvent {
  event?: string;
  error?: unknown;
  payload?: { availableApps?: InstalledApp[] };
}

const MAX_RESTARTS = 5;

/** How often a failed start has been repeated in this session. */
let restarts: { sessionId?: string; count: number } = { count: 0 };

function onInitiateResult(isSuccess: boolean) {
  const { userId, sessionId } = TorvexPlatform.getStoreInstance()?.getState().authStore ?? {};
  if (restarts.sessionId !== sessionId) restarts = { sessionId, count: 0 };
  const duration = msSinceInitiate();
  if (isSuccess) getInstalledApps();
  else if (userId && restarts.count < MAX_RESTARTS) {
    restarts.count += 1;
    void PaymentProvider.initiate(getInitiatePayload(userId));
  }
  trackAnalyticsEvent(EventCategory.ADD_CASH, PaymentSdkEvents.MPF_HYPERSDK_INITIATE_RESPONSE, {
    success: isSuccess,
    duration,
  });
}

function onInstalledApps(apps: InstalledApp[]) {
  const packages = apps.map(({ packageName }) => packageName);
  TorvexPlatform.getStoreInstance()?.dispatch(saveInstalledAppsInfo({ apps, packages }));
  trackAnalyticsEvent(EventCategory.ADD_CASH, PaymentSdkEvents.MPF_HYPERSDK_GET_INSTALLED_APPS_RESPONSE, {
    availableApps: apps,
    duration: msSinceInitiate(),
  });
}

function onEvent(text: string) {
  try {
    const { event, error, payload }: SdkEvent = JSON.parse(text);
    if (event === 'initiate_result') onInitiateResult(!error);
    if (event === 'process_result' && payload?.availableApps) onInstalledApps(payload.availableApps);
  } catch (failure) {
    reportError(failure, 'payment SDK');
  }
}

/** Returns a function that stops listening. Add cash handles the results of payments (`settlePayment.ts`). */
export const juspayEventListener = (): (() => void) => paymentSdk.onEvent(onEvent);
