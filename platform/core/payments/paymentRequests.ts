import { newId } from '@/device/ids';
import { EventCategory } from '../analytics/EventCategory';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { PaymentProvider, type PaymentRequest } from './PaymentProvider';
import { PaymentSdkEvents } from './PaymentSdkEvents';

const CLIENT_ID = 'torvex_android';

export const requestWith = (payload: PaymentRequest['payload']): PaymentRequest => ({
  requestId: newId(),
  service: 'in.juspay.hyperapi',
  payload,
});

let lastInitiateTime = 0;
export const sinceLastInitiate = () => Date.now() - lastInitiateTime;

/** What starts the payment SDK for a user. */
export function getInitiatePayload(customerId: string | number): PaymentRequest {
  trackAnalyticsEvent(EventCategory.ADD_CASH, PaymentSdkEvents.MPF_HYPERSDK_INITIATE, {
    firstInit: lastInitiateTime === 0,
  });
  lastInitiateTime = Date.now();
  return requestWith({
    action: 'initiate',
    merchantId: 'torvex',
    clientId: CLIENT_ID,
    customerId: String(customerId),
    environment: TorvexPlatform.getUrls()?.IS_PROD_ENV ? 'prod' : 'sandbox',
  });
}

export const getPrefetchPayload = () => requestWith({ clientId: CLIENT_ID });

let isPaying = false;
let areAppsWanted = false;

/**
 * Asks which payment apps the phone has; the answer comes as an event. That one looks like the end of a payment, so
 * while a payment runs the question waits.
 */
export function getInstalledApps() {
  areAppsWanted = isPaying;
  if (isPaying) return;
  void PaymentProvider.process(requestWith({ action: 'upiTxn', getAvailableApps: true, showLoader: false }));
}

/** From the press on a pay button until its end is known. */
export function setPaymentRunning(isRunning: boolean) {
  isPaying = isRunning;
  if (!isPaying && areAppsWanted) getInstalledApps();
}
