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
import { classicPack, grossFor, MOST_PACKS, packFor, packsAround, toldPack } from './packs';
import { PAYMENT_CONFIG, paymentConfig } from './paymentConfig';
import { methodOf, paymentDetail } from './paymentMethods';
import { checkPromo } from './promos';
import { serve, serveRefusal } from './serviceReply';

const USUAL_AMOUNT = 100_00;
/** Closes the add cash that has sent the order, so that it is opened anew. */
const OUTDATED_FLOW = 4002;
const NOT_FOUND = 404;

/** Digits alone: "1e5", "-5" and "49.5" are no amounts. */
const paiseOf = (value: unknown) => (/^\d{1,7}$/.test(String(value)) ? Number(value) * 100 : Number.NaN);

/** As the history has it. */
const STATUSES = { Success: 'PAID', Processing: 'PENDING', Failure: 'UNPAID' } as const;

const toldOrder = ({ orderId, createdAt, method, pack, isLeft, refusal }: Order, state: keyof typeof STATUSES) => ({
  orderId,
  // Whoever has gone back from the bank's page may still pay in the payment app.
  status: isLeft && state === 'Processing' ? 'NEW' : STATUSES[state],
  failureReason: refusal,
  createdAt,
  paymentDetail: paymentDetail(method),
  addCashDetails: toldPack(pack),
  creditedTo: 'Player Game Balance',
});

/** Adding cash: what is offered, the order, and its receipt. */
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
    const amount = query.amount === '' || query.amount === undefined ? USUAL_AMOUNT : paiseOf(query.amount);
    const count = query.packCount === undefined ? MOST_PACKS : Number(query.packCount) || 0;
    const packs = packsAround(grossFor(amount, query.isTaxInclusive !== 'false'), count);
    serve(response, packs.map(toldPack));
  });

  app.get('/api/paymentservice/v4/tax/calculation', signedIn, ({ query }, response) => {
    const gross = grossFor(paiseOf(query.amount), query.isTaxInclusive !== 'false');
    if (Number.isNaN(gross)) serveRefusal(response, 'Enter a valid amount');
    else serve(response, toldPack(packFor(gross)));
  });

  app.get('/api/paymentservice/add-cash-usage', signedIn, (_request, response) => {
    const { today, thisMonth } = orders.paidBy(response.locals.userId);
    serve(response, { dailyAddCashAmount: rupees(today), monthlyAddCashAmount: rupees(thisMonth) });
  });

  const payBy = (isClassicFlow: boolean) => (request: Request, response: Response) => {
    const { userId } = response.locals;
    const body = request.body ?? {};
    const isClassic = !world.ledger.walletSwitchOf(userId);
    // The newer wallet knows no promo codes.
    const checked = isClassic && body.promoCode ? checkPromo(body.promoCode) : undefined;
    if (checked && 'refusal' in checked) return void serveRefusal(response, checked.refusal);
    const offer = checked?.promo.ownOffer ?? offerFor(isClassic);
    // The player has read what another wallet or offer brings.
    if (isClassicFlow !== isClassic || (body.offerId && body.offerId !== offer.offerId)) {
      return void serveRefusal(response, 'This offer has ended.', OUTDATED_FLOW);
    }
    const gross = paiseOf(body.amount);
    const method = methodOf(body);
    const refusal = depositRefusal(world, userId, gross);
    if (refusal || !method) return void serveRefusal(response, refusal ?? 'Choose a payment method');
    const promo = checked?.promo;
    if (promo?.paymentType && promo.paymentType !== method.paymentType) {
      return void serveRefusal(response, `This code counts only ${promo.description.toLowerCase()}.`);
    }
    if (method.paymentType === 'PAYTM' && !savedMethods.walletOf(userId)?.linked) {
      return void serveRefusal(response, 'Please link your Paytm wallet first');
    }
    const { orderId, token } = isClassic
      ? orders.create(userId, classicPack(gross), method, {
          ...benefitsFor(gross, offer),
          hasPromoCode: checked !== undefined,
        })
      : orders.create(userId, packFor(gross), method);
    serve(response, {
      environment: 'sandbox',
      amount: rupees(gross),
      orderId,
      merchantId: 'torvex',
      sessionToken: token,
      customerId: String(userId),
      returnUrl: `${originOf(request)}/payment-sdk/return`,
    });
  };
  app.post('/api/paymentservice/v4/payment/user/pay', readJson, signedIn, payBy(false));
  app.post('/api/paymentservice/v3/payment/user/pay', readJson, signedIn, payBy(true));

  app.get('/api/paymentservice/v4/order/details/:orderId', signedIn, (request, response) => {
    const order = orders.find(String(request.params.orderId), response.locals.userId);
    if (order) serve(response, toldOrder(order, orders.stateOf(order)));
    else serveRefusal(response, 'We do not know this order.', NOT_FOUND);
  });

  app.get('/api/paymentservice/v4/invoice/link', signedIn, (request, response) => {
    const order = orders.find(String(request.query.orderId), response.locals.userId);
    if (order?.paidAt === undefined) return void serveRefusal(response, 'There is no invoice for this order.');
    serve(response, { result: { invoicePdfLink: `${originOf(request)}/invoices/${order.invoiceKey}.pdf` } });
  });

  app.get('/invoices/:key.pdf', (request, response) => {
    const order = orders.findByInvoiceKey(String(request.params.key));
    if (!order) return void response.status(404).end();
    response.set({ 'Cache-Control': 'no-store', 'Content-Disposition': `inline; filename="${order.orderId}.pdf"` });
    response.type('application/pdf').send(pdfOf(invoiceLines(order, world.accounts.find(order.userId))));
  });

  app.get('/api/getAddCashOffer/KnowMore/:offerId', signedIn, (request, response) => {
    const offer = findOffer(String(request.params.offerId));
    // A list of errors, even an empty one, would say that the call has failed.
    if (offer) response.json(offerTable(offer));
    else response.json({ status: { success: false, errors: [{ code: 404, message: 'This offer has ended.' }] } });
  });
};
