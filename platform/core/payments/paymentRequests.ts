import { newId } from '@/device/ids';
import { EventCategory } from '../analytics/EventCategory';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { PaymentProvider, type PaymentRequest } from './PaymentProvider';
import { PaymentSdkEvents } from './PaymentSdkEvents';

/** Despite the name, also used on iPhones and in browsers. */
const CLIENT_ID = 'torvex_android';

export const requestWith = (payload: PaymentRequest['payload']): PaymentRequest => ({
  requestId: newId(),
  service: 'in.juspay.hyperapi',
  payload,
});

let lastInitiateTime = 0;
export const msSinceInitiate = () => Date.now() - lastInitiateTime;

/** Returns the request that starts the payment SDK for a user. */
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
let isAppRequestPending = false;

/**
 * Asks the SDK for the installed payment apps; the result arrives as an event. Since that event looks like the end of a
 * payment, the request waits while a payment is running.
 */
export function getInstalledApps() {
  isAppRequestPending = isPaying;
  if (isPaying) return;
  // With `getAvailableApps`, this action only lists the apps and pays nothing.
  void PaymentProvider.process(requestWith({ action: 'upiTxn', getAvailableApps: true, showLoader: false }));
}

/** Call this when a payment starts, with the tap on a pay button, and when its result is known. */
export function setPaymentRunning(isRunning: boolean) {
  isPaying = isRunning;
  if (!isPaying && isAppRequestPending) getInstalledApps();
}
