import { sidOf } from '../accounts/sessions';
import type { Feature } from '../features';
import { readJson } from '../http/envelope';

interface SdkRequest {
  payload?: { action?: string; customerId?: string; getAvailableApps?: boolean };
}

/** Made-up payment apps of the phone that a browser plays. */
const PAYMENT_APPS = [
  { appName: 'Rupaya', packageName: 'in.rupaya.app' },
  { appName: 'BharatTap', packageName: 'in.bharattap.upi' },
];

/** The payment service behind the browser's payment SDK. It answers with the event that the request leads to. */
export const paymentSdkRoutes: Feature = (world, app) => {
  /** Whom the SDK was started for, by session. */
  const customers = new Map<string, number>();

  app.post('/payment-sdk', readJson, (request, response) => {
    const sid = sidOf(request) ?? '';
    const userId = world.sessions.userOf(sid);
    const { action, customerId, getAvailableApps }: NonNullable<SdkRequest['payload']> = request.body.payload ?? {};
    if (action === 'initiate') {
      // Nobody pays as somebody else.
      const isOwn = userId !== undefined && customerId === String(userId);
      if (isOwn) customers.set(sid, userId);
      return void response.json({ event: 'initiate_result', error: !isOwn, payload: {} });
    }
    const isKnown = userId !== undefined && customers.get(sid) === userId;
    if (isKnown && getAvailableApps) {
      return void response.json({ event: 'process_result', error: false, payload: { availableApps: PAYMENT_APPS } });
    }
    response.json({ event: 'process_result', error: true, payload: {} });
  });
};
