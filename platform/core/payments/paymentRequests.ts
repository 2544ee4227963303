import { newId } from '@/device/ids';
import { EventCategory } from '../analytics/EventCategory';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { PaymentProvider, type PaymentRequest } from './PaymentProvider';
import { PaymentSdkEvents } from './PaymentSdkEvents';

const CLIENT_ID = 'torvex_android';

const requestWith = (payload: PaymentRequest['payload']): PaymentRequest => ({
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

/** Asks which payment apps the phone has; the answer comes as an event. */
export const getInstalledApps = () =>
  PaymentProvider.process(requestWith({ action: 'upiTxn', getAvailableApps: true, showLoader: false }));
