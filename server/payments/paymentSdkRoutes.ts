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

const paid = (order: Order) => eventOf('CHARGED', order.orderId);

const isSameToken = (one: string, other: string) =>
  one.length === other.length && timingSafeEqual(Buffer.from(one), Buffer.from(other));

/** Builds the event with which the SDK reports the outcome to the app. */
function eventOf(outcome: Outcome, orderId: string) {
  if (outcome === 'SDK_ERROR') {
    return { event: 'payment_error', error: true, errorCode: SDK_ERROR_CODE, payload: { orderId } };
  }
  const isCharged = outcome === 'CHARGED';
  const payload = { status: outcome, orderId, ...(outcome === 'JUSPAY_DECLINED' && { bankErrorMessage: 'Declined' }) };
  return { event: 'process_result', error: !isCharged, ...(!isCharged && { errorCode: FAILED_CODE }), payload };
}

/** The payment service behind the browser's payment SDK, and the page of the test bank. */
export const paymentSdkRoutes: Feature = (world, app) => {
  const { orders, savedMethods } = world;
  /** The user for whom each session has started the SDK. */
  const customers = new Map<string, number>();

  app.post('/payment-sdk', readJson, (request, response) => {
    const sid = sidOf(request) ?? '';
    const userId = world.sessions.userOf(sid);
    const { payload }: SdkRequest = request.body ?? {};
    if (!payload) return void response.status(400).json({ error: 'What is asked for?' });
    const { action, customerId, getAvailableApps } = payload;
    if (action === 'initiate') {
      // Users can only pay for themselves.
      const isOwn = userId !== undefined && customerId === String(userId);
      if (isOwn) customers.set(sid, userId);
      return void response.json({ event: 'initiate_result', error: !isOwn, payload: {} });
    }
    const isKnown = userId !== undefined && customers.get(sid) === userId;
    if (isKnown && getAvailableApps) {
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

  /** Returns the order for a token. Needs no session: one that ends meanwhile must not spoil the payment. */
  const orderFor = (request: Request): Order | undefined => {
    const order = orders.findForPage(String(request.body?.orderId));
    return order && isSameToken(order.token, String(request.body?.clientAuthToken)) ? order : undefined;
  };
  const refuse = (response: Response) => void response.status(403).json({ error: NO_ACCESS });

  app.post('/payment-sdk/open', readJson, (request, response) => {
    const order = orderFor(request);
    if (!order || orders.isOver(order)) return refuse(response);
    const { card, cardToken } = request.body;
    if (card) setNewCard(order, card);
    if (cardToken && !setSavedCard(order, savedMethods, String(cardToken))) return refuse(response);
    const willDecline = order.method.paymentType === 'CARD' && isDeclined(order.cardEnd ?? '');
    response.json({
      orderId: order.orderId,
      rupees: rupees(order.pack.gross),
      method: order.method.name,
      willDecline,
    });
  });

  app.post('/payment-sdk/end', readJson, (request, response) => {
    const order = orderFor(request);
    const outcome = OUTCOMES.find((name) => name === request.body?.outcome);
    if (!order || !outcome) return refuse(response);
    // The money may have arrived meanwhile, through a payment app.
    if (order.paidAt !== undefined) return void response.json(paid(order));
    if (orders.isOver(order)) return refuse(response);
    response.json(eventOf(endPayment(order, outcome, world), order.orderId));
  });

  // The page may be closed before it gets a response. The outcome that it has already reported counts.
  app.post('/payment-sdk/close', readJson, (request, response) => {
    const order = orderFor(request);
    if (!order) return refuse(response);
    if (order.paidAt !== undefined) return void response.json(paid(order));
    if (!order.outcome) orders.leave(order);
    response.json(eventOf(order.outcome ?? 'NEW', order.orderId));
  });
};
