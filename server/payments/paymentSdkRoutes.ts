import { timingSafeEqual } from 'node:crypto';
import type { Request, Response } from 'express';
import { sidOf } from '../accounts/sessions';
import type { Feature } from '../Feature';
import { readJson } from '../http/envelope';
import { rupees } from '../ledger/ledger';
import { cardFacts, isDeclined } from './cards';
import { type Order, OUTCOMES, type Outcome } from './orders';
import { INSTALLED_APPS } from './paymentConfig';
import { paymentPage } from './paymentPage';

interface SdkRequest {
  payload?: { action?: string; customerId?: string; getAvailableApps?: boolean };
}

const NO_ACCESS = 'This payment is not open any more.';
const SDK_ERROR_CODE = 'JP_017';
const FAILED_CODE = 'JP_002';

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
    const { action, customerId, getAvailableApps }: NonNullable<SdkRequest['payload']> = request.body.payload ?? {};
    if (action === 'initiate') {
      // Nobody pays as somebody else.
      const isOwn = userId !== undefined && customerId === String(userId);
      if (isOwn) customers.set(sid, userId);
      return void response.json({ event: 'initiate_result', error: !isOwn, payload: {} });
    }
    const isKnown = userId !== undefined && customers.get(sid) === userId;
    if (isKnown && getAvailableApps) {
      return void response.json({ event: 'process_result', error: false, payload: { availableApps: INSTALLED_APPS } });
    }
    response.json({ event: 'process_result', error: true, payload: {} });
  });

  app.get('/payment-sdk/page', (_request, response) => {
    response.set({ 'Content-Security-Policy': "frame-ancestors 'self'", 'Cache-Control': 'no-store' });
    response.type('html').send(paymentPage);
  });

  /** The session's own order that the token opens. */
  const orderFor = (request: Request): Order | undefined => {
    const order = orders.find(String(request.body?.orderId), world.sessions.userOf(sidOf(request)) ?? -1);
    return order && isSame(order.token, String(request.body?.clientAuthToken)) ? order : undefined;
  };
  const refuse = (response: Response) => void response.status(403).json({ error: NO_ACCESS });

  app.post('/payment-sdk/open', readJson, (request, response) => {
    const order = orderFor(request);
    if (!order || order.outcome) return refuse(response);
    const { card, cardToken } = request.body;
    if (card) takeCard(order, card);
    if (cardToken && !takeSavedCard(order, String(cardToken))) return refuse(response);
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
    if (!order || order.outcome || !outcome) return refuse(response);
    order.outcome = outcome === 'CHARGED' && isDeclined(order.cardEnd ?? '') ? 'JUSPAY_DECLINED' : outcome;
    if (order.outcome === 'CHARGED') charge(order);
    response.json(eventOf(order.outcome, order.orderId));
  });

  // The page may be closed while its answer is on the way: then what it has told counts.
  app.post('/payment-sdk/close', readJson, (request, response) => {
    const order = orderFor(request);
    if (!order) return refuse(response);
    order.outcome ??= 'NEW';
    response.json(eventOf(order.outcome, order.orderId));
  });

  function charge(order: Order) {
    const { userId, method, pack } = order;
    const wallet = savedMethods.walletOf(userId);
    if (method.paymentType === 'PAYTM' && wallet?.currentBalance) {
      wallet.currentBalance = Math.max(0, wallet.currentBalance - rupees(pack.gross));
    }
    if (order.cardToKeep) method.instrument = savedMethods.keepCard(userId, order.cardToKeep).cardFingerprint;
    orders.settle(order);
  }

  /** False when its owner has removed it. */
  function takeSavedCard(order: Order, cardToken: string): boolean {
    const card = savedMethods.cardsOf(order.userId).find((known) => known.cardToken === cardToken);
    if (!card) return false;
    order.cardEnd = card.cardNumber.slice(-4);
    Object.assign(order.method, { instrument: card.cardFingerprint, name: card.cardIssuer, isKept: true });
    return true;
  }

  /** The page sends the first and the last digits of a new card, never the number. */
  function takeCard(order: Order, { beginning, end, isKept }: Record<string, unknown>) {
    const lastFour = String(end).slice(-4);
    const facts = cardFacts(String(beginning));
    if (!facts) return;
    order.cardEnd = lastFour;
    order.method.name = facts.bank;
    // The player may have been asked since the order was made.
    order.method.isKept = isKept === true;
    if (!order.method.isKept) return;
    order.cardToKeep = {
      cardNumber: `XXXX-XXXX-XXXX-${lastFour}`,
      cardIssuer: facts.bank,
      cardType: facts.card_type,
      cardBrand: facts.brand,
      tokenizeSupport: facts.tokenizeSupport,
    };
  }
};
