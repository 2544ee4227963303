import type { Request, Response } from 'express';
import type { Feature } from '../Feature';
import { readJson, requireSession, succeed } from '../http/envelope';
import { originOf } from '../http/originOf';
import { pdfOf } from '../http/pdf';
import { rupees } from '../ledger/ledger';
import { addCashConfigOf } from './addCashConfig';
import { depositRefusal } from './depositRefusal';
import { invoiceLines } from './invoice';
import { benefitsFor, findOffer, offerFor, offerTable } from './offers';
import type { Order } from './orders';
import { classicPack, grossFor, MAX_PACKS, packFor, packRecord, packsAround } from './packs';
import { PAYMENT_CONFIG, paymentConfig } from './paymentConfig';
import { methodOf, paymentDetail } from './paymentMethods';
import { checkPromo } from './promos';
import { sendRefusal, sendResult } from './serviceReply';

const DEFAULT_AMOUNT = 100_00;
/** Makes the app close the add-cash screen, because the offer or the wallet has changed since it opened. */
const OUTDATED_FLOW = 4002;
const NOT_FOUND = 404;

/** Returns NaN for an invalid amount. Only digits are valid, not "1e5", "-5" or "49.5". */
const paiseOf = (value: unknown) => (/^\d{1,7}$/.test(String(value)) ? Number(value) * 100 : Number.NaN);

/** The states of an order, as the transaction history names them. */
const RECEIPT_STATUSES = { Success: 'PAID', Processing: 'PENDING', Failure: 'UNPAID' } as const;

const receiptOf = (
  { orderId, createdAt, method, pack, isPageClosed, refusal }: Order,
  state: keyof typeof RECEIPT_STATUSES,
) => ({
  orderId,
  // "NEW": the player closed the payment page, but may still approve the payment in their payment app.
  status: isPageClosed && state === 'Processing' ? 'NEW' : RECEIPT_STATUSES[state],
  failureReason: refusal,
  createdAt,
  paymentDetail: paymentDetail(method),
  addCashDetails: packRecord(pack),
  creditedTo: 'Player Game Balance',
});

/** Deposits: the settings of the add-cash screen, creating an order, its receipt and its invoice. */
export const depositRoutes: Feature = (world, app) => {
  const signedIn = requireSession(world);
  const { orders, savedMethods } = world;
  world.settings.provide(PAYMENT_CONFIG, paymentConfig);

  app.get('/api/paymentservice/getAddCashOffer', signedIn, (_request, response) => {
    succeed(response, addCashConfigOf(world, response.locals.userId));
  });

  app.get('/cacheApi/paymentservice/config/fetch', (request, response) => {
    response.json(world.settings.find(PAYMENT_CONFIG, originOf(request)));
  });

  app.get('/api/paymentservice/add-cash/offer-pack', signedIn, ({ query }, response) => {
    const amount = query.amount === '' || query.amount === undefined ? DEFAULT_AMOUNT : paiseOf(query.amount);
    const count = query.packCount === undefined ? MAX_PACKS : Number(query.packCount) || 0;
    const packs = packsAround(grossFor(amount, query.isTaxInclusive !== 'false'), count);
    sendResult(response, packs.map(packRecord));
  });

  app.get('/api/paymentservice/v4/tax/calculation', signedIn, ({ query }, response) => {
    const gross = grossFor(paiseOf(query.amount), query.isTaxInclusive !== 'false');
    if (Number.isNaN(gross)) sendRefusal(response, 'Enter a valid amount');
    else sendResult(response, packRecord(packFor(gross)));
  });

  app.get('/api/paymentservice/add-cash-usage', signedIn, (_request, response) => {
    const { today, thisMonth } = orders.paidBy(response.locals.userId);
    sendResult(response, { dailyAddCashAmount: rupees(today), monthlyAddCashAmount: rupees(thisMonth) });
  });

  /** `isClassicFlow`: the add-cash screen of the classic wallet sent the request. It has its own URL. */
  const createOrder = (isClassicFlow: boolean) => (request: Request, response: Response) => {
    const { userId } = response.locals;
    const body = request.body ?? {};
    const isClassic = !world.ledger.walletSwitchOf(userId);
    // Only the classic wallet has promo codes.
    const checkedPromo = isClassic && body.promoCode ? checkPromo(body.promoCode) : undefined;
    if (checkedPromo && 'refusal' in checkedPromo) return void sendRefusal(response, checkedPromo.refusal);
    const promo = checkedPromo?.promo;
    const offer = promo?.ownOffer ?? offerFor(isClassic);
    // The wallet or the offer has changed since the player saw what this deposit would add.
    if (isClassicFlow !== isClassic || (body.offerId && body.offerId !== offer.offerId)) {
      return void sendRefusal(response, 'This offer has ended.', OUTDATED_FLOW);
    }
    const gross = paiseOf(body.amount);
    const method = methodOf(body);
    const refusal = depositRefusal(world, userId, gross);
    if (refusal || !method) return void sendRefusal(response, refusal ?? 'Choose a payment method');
    const benefits = benefitsFor(gross, offer);
    const isForOtherMethod = promo?.paymentType && promo.paymentType !== method.paymentType;
    const isForLargerAmount = promo?.ownOffer && benefits.bonus === 0;
    if (promo && (isForOtherMethod || isForLargerAmount)) {
      return void sendRefusal(response, `This code counts only ${promo.description.toLowerCase()}.`);
    }
    if (method.paymentType === 'PAYTM' && !savedMethods.walletOf(userId)?.linked) {
      return void sendRefusal(response, 'Please link your Paytm wallet first');
    }
    const { orderId, token } = isClassic
      ? orders.create(userId, classicPack(gross), method, { ...benefits, hasPromoCode: promo !== undefined })
      : orders.create(userId, packFor(gross), method);
    sendResult(response, {
      environment: 'sandbox',
      amount: rupees(gross),
      orderId,
      merchantId: 'torvex',
      sessionToken: token,
      customerId: String(userId),
      returnUrl: `${originOf(request)}/payment-sdk/return`,
    });
  };
  app.post('/api/paymentservice/v4/payment/user/pay', readJson, signedIn, createOrder(false));
  app.post('/api/paymentservice/v3/payment/user/pay', readJson, signedIn, createOrder(true));

  app.get('/api/paymentservice/v4/order/details/:orderId', signedIn, (request, response) => {
    const order = orders.find(String(request.params.orderId), response.locals.userId);
    if (order) sendResult(response, receiptOf(order, orders.stateOf(order)));
    else sendRefusal(response, 'We do not know this order.', NOT_FOUND);
  });

  app.get('/api/paymentservice/v4/invoice/link', signedIn, (request, response) => {
    const order = orders.find(String(request.query.orderId), response.locals.userId);
    if (order?.paidAt === undefined) return void sendRefusal(response, 'There is no invoice for this order.');
    sendResult(response, { result: { invoicePdfLink: `${originOf(request)}/invoices/${order.invoiceKey}.pdf` } });
  });

  app.get('/invoices/:key.pdf', (request, response) => {
    const order = orders.findByInvoiceKey(String(request.params.key));
    if (!order) return void response.status(404).end();
    response.set({ 'Cache-Control': 'no-store', 'Content-Disposition': `inline; filename="${order.orderId}.pdf"` });
    response.type('application/pdf').send(pdfOf(invoiceLines(order, world.identity.legalNameOf(order.userId).name)));
  });

  app.get('/api/getAddCashOffer/KnowMore/:offerId', signedIn, (request, response) => {
    const offer = findOffer(String(request.params.offerId));
    // Sent without the usual envelope: the app takes any list of errors, even an empty one, as a failure.
    if (offer) response.json(offerTable(offer));
    else response.json({ status: { success: false, errors: [{ code: 404, message: 'This offer has ended.' }] } });
  });
};
