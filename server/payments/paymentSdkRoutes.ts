import { timingSafeEqual } from 'node:crypto';
import type { Request, Response } from 'express';
import { sidOf } from '../accounts/sessions';
import type { Feature } from '../Feature';
import { readJson } from '../http/envelope';
import { rupees } from '../ledger/ledger';
import { isDeclined } from './cards';
import { endPayment, takeNewCard, takeSavedCard } from './chargeOrder';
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

const isSame = (one: string, other: string) =>
  one.length === other.length && timingSafeEqual(Buffer.from(one), Buffer.from(other));

/** The event by which the SDK tells the app. */
function eventOf(outcome: Outcome, orderId: string) {
  if (outcome === 'SDK_ERROR') {
    return { event: 'payment_error', error: true, errorCode: SDK_ERROR_CODE, payload: { orderId } };
  }
  const isCharged = outcome === 'CHARGED';
  const payload = { status: outcome, orderId, ...(outcome === 'JUSPAY_DECLINED' && { bankErrorMessage: 'Declined' }) };
  return { event: 'process_result', error: !isCharged, ...(!isCharged && { errorCode: FAILED_CODE }), payload };
}

/** The payment service behind the browser's payment SDK, and the page on which a test bank is paid. */
export const paymentSdkRoutes: Feature = (world, app) => {
  const { orders, savedMethods } = world;
  /** Whom the SDK was started for, by session. */
  const customers = new Map<string, number>();

  app.post('/payment-sdk', readJson, (request, response) => {
    const sid = sidOf(request) ?? '';
    const userId = world.sessions.userOf(sid);
    const { payload }: SdkRequest = request.body ?? {};
    if (!payload) return void response.status(400).json({ error: 'What is asked for?' });
    const { action, customerId, getAvailableApps } = payload;
    if (action === 'initiate') {
      // Nobody pays as somebody else.
      const isOwn = userId !== undefined && customerId === String(userId);
      if (isOwn) customers.set(sid, userId);
      return void response.json({ event: 'initiate_result', error: !isOwn, payload: {} });
    }
    const isKnown = userId !== undefined && customers.get(sid) === userId;
    if (isKnown && getAvailableApps) {
      // The app itself, not a browser: so an iPhone signs its requests.
      const availableApps = installedApps(/\bDarwin\//.test(request.get('User-Agent') ?? ''));
      return void response.json({ event: 'process_result', error: false, payload: { availableApps } });
    }
    response.json({ event: 'process_result', error: true, payload: {} });
  });

  app.get('/payment-sdk/page', (_request, response) => {
    response.set({ 'Content-Security-Policy': "frame-ancestors 'self'", 'Cache-Control': 'no-store' });
    response.type('html').send(paymentPage);
  });

  /** The order that the token opens. A bank asks for no session: one that ends meanwhile must not cost the payment. */
  const orderFor = (request: Request): Order | undefined => {
    const order = orders.findForPage(String(request.body?.orderId));
    return order && isSame(order.token, String(request.body?.clientAuthToken)) ? order : undefined;
  };
  const refuse = (response: Response) => void response.status(403).json({ error: NO_ACCESS });

  app.post('/payment-sdk/open', readJson, (request, response) => {
    const order = orderFor(request);
    if (!order || orders.isOver(order)) return refuse(response);
    const { card, cardToken } = request.body;
    if (card) takeNewCard(order, card);
    if (cardToken && !takeSavedCard(order, savedMethods, String(cardToken))) return refuse(response);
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
    const outcome = OUTCOMES.find((known) => known === request.body?.outcome);
    if (!order || !outcome) return refuse(response);
    // The money may have come meanwhile, by the payment app that was asked.
    if (order.paidAt !== undefined) return void response.json(paid(order));
    if (orders.isOver(order)) return refuse(response);
    response.json(eventOf(endPayment(order, outcome, world), order.orderId));
  });

  // The page may be closed while its answer is on the way: then what it has told counts.
  app.post('/payment-sdk/close', readJson, (request, response) => {
    const order = orderFor(request);
    if (!order) return refuse(response);
    if (order.paidAt !== undefined) return void response.json(paid(order));
    if (!order.outcome) orders.leave(order);
    response.json(eventOf(order.outcome ?? 'NEW', order.orderId));
  });
};
