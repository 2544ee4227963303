import { timingSafeEqual } from 'node:crypto';
import type { Request, Response } from 'express';
import { sidOf } from '../accounts/sessions';
import type { Feature } from '../Feature';
import { readJson } from '../http/envelope';
import { rupees } from '../ledger/ledger';
import { isDeclined } from './cards';
import { endPayment, setNewCard, setSavedCard } from './chargeOrder';
import { type Order, OUTCOMES, type Outcome } from './orders';
import { installedApps } from './paymentConfig';
import { paymentPage } from './paymentPage';

interface SdkRequest {
  payload?: { action?: string; customerId?: string; getAvailableApps?: boolean };
}

const NO_ACCESS = 'This payment is not open any more.';
const SDK_ERROR_CODE = 'JP_017';
const FAILED_CODE = 'JP_002';

const isSameToken = (one: string, other: string) =>
  one.length === other.length && timingSafeEqual(Buffer.from(one), Buffer.from(other));

/** Returns the event with which the SDK reports the outcome of a payment to the app. */
function eventOf(outcome: Outcome, orderId: string) {
  if (outcome === 'SDK_ERROR') {
    return { event: 'payment_error', error: true, errorCode: SDK_ERROR_CODE, payload: { orderId } };
  }
  const isCharged = outcome === 'CHARGED';
  const payload = { status: outcome, orderId, ...(outcome === 'JUSPAY_DECLINED' && { bankErrorMessage: 'Declined' }) };
  return { event: 'process_result', error: !isCharged, ...(!isCharged && { errorCode: FAILED_CODE }), payload };
}

const paidEvent = (order: Order) => eventOf('CHARGED', order.orderId);

/**
 * The payment service. Instead of a vendor's SDK, the app sends the SDK's requests to `/payment-sdk`, and shows the
 * page of a test bank. That page calls `open` and `end`; the app calls `close` when the player closes the page.
 */
export const paymentSdkRoutes: Feature = (world, app) => {
  const { orders, savedMethods } = world;
  /** By session: the user for whom the SDK was started. */
  const startedFor = new Map<string, number>();

  app.post('/payment-sdk', readJson, (request, response) => {
    const sid = sidOf(request) ?? '';
    const userId = world.sessions.userOf(sid);
    const { payload }: SdkRequest = request.body ?? {};
    if (!payload) return void response.status(400).json({ error: 'What is asked for?' });
    const { action, customerId, getAvailableApps } = payload;
    if (action === 'initiate') {
      // Users can only pay for themselves.
      const isOwn = userId !== undefined && customerId === String(userId);
      if (isOwn) startedFor.set(sid, userId);
      return void response.json({ event: 'initiate_result', error: !isOwn, payload: {} });
    }
    const isStarted = userId !== undefined && startedFor.get(sid) === userId;
    if (isStarted && getAvailableApps) {
      // Only the iOS app has "Darwin" in its user agent. Browsers get the Android ids, even on an iPhone.
      const availableApps = installedApps(/\bDarwin\//.test(request.get('User-Agent') ?? ''));
      return void response.json({ event: 'process_result', error: false, payload: { availableApps } });
    }
    response.json({ event: 'process_result', error: true, payload: {} });
  });

  app.get('/payment-sdk/page', (_request, response) => {
    response.set({ 'Content-Security-Policy': "frame-ancestors 'self'", 'Cache-Control': 'no-store' });
    response.type('html').send(paymentPage);
  });

  /** Finds the order by its id and token. Needs no session, so a payment succeeds even if the session has expired. */
  const orderOf = (request: Request): Order | undefined => {
    const order = orders.findForPage(String(request.body?.orderId));
    return order && isSameToken(order.token, String(request.body?.clientAuthToken)) ? order : undefined;
  };
  const refuse = (response: Response) => void response.status(403).json({ error: NO_ACCESS });

  app.post('/payment-sdk/open', readJson, (request, response) => {
    const order = orderOf(request);
    if (!order || orders.isOver(order)) return refuse(response);
    const { card, cardToken } = request.body;
    if (card) setNewCard(order, card);
    if (cardToken && !setSavedCard(order, savedMethods, String(cardToken))) return refuse(response);
    order.isPageOpened = true;
    const willDecline = order.method.paymentType === 'CARD' && isDeclined(order.cardLastFour ?? '');
    response.json({
      orderId: order.orderId,
      rupees: rupees(order.pack.gross),
      method: order.method.name,
      willDecline,
    });
  });

  app.post('/payment-sdk/end', readJson, (request, response) => {
    const order = orderOf(request);
    const outcome = OUTCOMES.find((name) => name === request.body?.outcome);
    if (!order || !outcome) return refuse(response);
    // The money may have arrived meanwhile, through a payment app.
    if (order.paidAt !== undefined) return void response.json(paidEvent(order));
    if (orders.isOver(order)) return refuse(response);
    response.json(eventOf(endPayment(order, outcome, world), order.orderId));
  });

  // The player may close the page before it has received a response: then the outcome that it has reported counts.
  app.post('/payment-sdk/close', readJson, (request, response) => {
    const order = orderOf(request);
    if (!order) return refuse(response);
    if (order.paidAt !== undefined) return void response.json(paidEvent(order));
    if (!order.outcome) orders.closePage(order);
    response.json(eventOf(order.outcome ?? 'NEW', order.orderId));
  });
};
